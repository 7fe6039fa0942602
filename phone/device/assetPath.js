// A packed file is known by its path, so that the app can read it.
module.exports = {
  process: (_, path) => ({ code: `module.exports = ${JSON.stringify(path)}` }),
}
