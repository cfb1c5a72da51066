const inBase64Url = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');

/** An access token that tells how long it is valid. Its moments come from a clock that is years behind the phone's. */
export function readableToken(minutes: number): string {
  const iat = 1_000_000_000;
  const parts = [{ alg: 'HS256' }, { name: 'आशा ÿ', iat, exp: iat + 60 * minutes }];
  return [...parts.map(inBase64Url), 'sig'].join('.');
}
