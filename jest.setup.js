const { deserialize, serialize } = require('node:v8')

// Every browser has it, jsdom has not.
globalThis.structuredClone ??= value => deserialize(serialize(value))
