// The browser's code comes in several files. What two of them share, the bundler moves into the file that every
// player waits for. Here a file that always comes after another one uses what that has brought.
const { join } = require('node:path')

/** Root modules of such files, each with the root of the one before it. */
const AFTER = [
  ['screens/index.ts', 'src/components/tutorial/index.ts'],
  ['screens/developer.ts', 'screens/index.ts'],
  ['screens/makers.ts', 'screens/developer.ts'],
  ['src/core/cloud/firebase/live.ts', 'src/core/cloud/firebase/index.ts'],
  ['src/core/cloud/firebase/storage.ts', 'src/core/cloud/firebase/index.ts'],
]

/** Everything that has come before a file. */
function rootsBefore(root) {
  const earlier = AFTER.find(([later]) => later === root)?.[1]
  return earlier ? [earlier, ...rootsBefore(earlier)] : []
}

const THERE = '?there'

/** Everything that comes with these modules at once. */
function closure(modules, roots) {
  const found = new Set()
  const visit = path => {
    if (found.has(path) || !modules.has(path)) return
    found.add(path)
    for (const { absolutePath, data } of modules.get(path).dependencies.values()) {
      if (absolutePath && !data.data.asyncType) visit(absolutePath)
    }
  }
  roots.forEach(visit)
  return found
}

function withoutShared(graph) {
  const modules = new Map(graph.dependencies)
  const pathOf = root => join(__dirname, '..', root)
  for (const [later] of AFTER) {
    const there = closure(graph.dependencies, [...graph.entryPoints, ...rootsBefore(later).map(pathOf)])
    for (const path of closure(graph.dependencies, [pathOf(later)])) {
      if (there.has(path)) continue
      const module = modules.get(path)
      const dependencies = [...module.dependencies].map(([key, dependency]) => [
        key,
        // The bundler finds no module under this name and puts none into the file.
        there.has(dependency.absolutePath) && !dependency.data.data.asyncType
          ? { ...dependency, absolutePath: dependency.absolutePath + THERE }
          : dependency,
      ])
      modules.set(path, { ...module, dependencies: new Map(dependencies) })
    }
  }
  return { ...graph, dependencies: modules }
}

/** Wraps the bundler's own way of writing files. */
exports.keepSharedCodeLate = serialize =>
  Object.assign((entry, first, graph, options) => {
    if (graph.transformOptions.dev || graph.transformOptions.platform !== 'web') {
      return serialize(entry, first, graph, options)
    }
    const createModuleId = (path, ...rest) => options.createModuleId(path.replace(THERE, ''), ...rest)
    return serialize(entry, first, withoutShared(graph), { ...options, createModuleId })
  }, serialize)
