/** A test that runs over midnight sees two days: rather wait for the new one. */
module.exports = () => {
  const now = new Date();
  const left = new Date(now).setHours(24, 0, 0, 0) - now;
  return left < 150_000 ? new Promise((resolve) => setTimeout(resolve, left)) : undefined;
};
