const PhoneEnvironment = require('./phoneEnvironment');

/**
 * For a test in another time zone than the others: `@jest-environment ./jest/inZone.js` and
 * `@jest-environment-options {"zone": "Europe/Berlin"}`. A test's own `process.env` changes no clock;
 * the global `setZone` does, but not the formats that were made before.
 */
module.exports = class extends PhoneEnvironment {
  constructor(config, context) {
    super(config, context);
    this.usualZone = process.env.TZ;
    this.global.setZone = (zone) => void (process.env.TZ = zone);
    this.global.setZone(config.projectConfig.testEnvironmentOptions.zone);
  }

  async teardown() {
    process.env.TZ = this.usualZone;
    await super.teardown();
  }
};
