const PhoneEnvironment = require('@react-native/jest-preset/jest/react-native-env.js');

/**
 * Stops the timers that a test file leaves behind: their errors would fail whichever test runs next. What React throws
 * outside of a test's own calls fails that test: Node has no `reportError`, without which it would be lost.
 */
module.exports = class extends PhoneEnvironment {
  stops = [];

  async setup() {
    await super.setup();
    const { setTimeout, setInterval, setImmediate } = this.global;
    this.global.setTimeout = this.stoppable(setTimeout, clearTimeout);
    this.global.setInterval = this.stoppable(setInterval, clearInterval);
    this.global.setImmediate = this.stoppable(setImmediate, clearImmediate);
    this.global.reportError = (error) => {
      if (!this.hasEnded) process.emit('uncaughtException', error);
    };
  }

  stoppable(schedule, stop) {
    return (...call) => {
      if (this.hasEnded) return setImmediate(() => {});
      const timer = schedule(...call);
      this.stops.push(() => stop(timer));
      return timer;
    };
  }

  async teardown() {
    this.hasEnded = true;
    this.stops.forEach((stop) => stop());
    await super.teardown();
  }
};
