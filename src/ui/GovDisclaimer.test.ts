/*
 * Checks that `bareDomain` drops a lower-case scheme and a single slash at the end, nothing more.
 */
import { bareDomain } from './GovDisclaimer';

test.each([
  ['https://upsc.example/', 'upsc.example'],
  ['http://www.state.example', 'www.state.example'],
  ['https://state.example/land//', 'state.example/land/'],
  ['HTTPS://upsc.example', 'HTTPS://upsc.example'],
])('%s is read as %s', (url, domain) => {
  expect(bareDomain(url)).toBe(domain);
});
