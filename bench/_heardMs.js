// Runs in a page before the app, for benchmarks and tests: `heardMs()` tells which moment of a decoded beat
// comes out of the loudspeaker, whatever the app believes.
;(() => {
  let sound = null
  const { start, stop } = AudioBufferSourceNode.prototype
  AudioBufferSourceNode.prototype.start = function (when = 0, offset = 0, ...rest) {
    sound = { source: this, context: this.context, when: when || this.context.currentTime, offset }
    return start.call(this, when, offset, ...rest)
  }
  AudioBufferSourceNode.prototype.stop = function (...when) {
    if (sound?.source === this) sound = null
    return stop.apply(this, when)
  }
  window.heardMs = () => {
    if (!sound) return null
    const { contextTime, performanceTime } = sound.context.getOutputTimestamp()
    const now = contextTime + (performance.now() - performanceTime) / 1000
    return 1000 * (sound.offset + now - sound.when)
  }
})()
