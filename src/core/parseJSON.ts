/** Null for invalid JSON. The result isn't checked against `T`. */
export function parseJSON<T>(text: string): T | null {
  try {
    return JSON.parse(text) as T;
  } catch {
    return null;
  }
}
