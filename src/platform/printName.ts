/** The limit is 255, and receivers add to a name. A Devanagari letter takes three. */
const MAX_BYTES = 200;

const bytesIn = (text: string) => new TextEncoder().encode(text).length;

/** A title as the name of a file, without the signs that some systems refuse. Empty if nothing is left. */
export function fileNameOf(title: string): string {
  let name = title.replace(/[\\/:*?"<>|\s]+/g, ' ');
  // The last word, or the last letter of a single one.
  while (bytesIn(name) > MAX_BYTES) name = name.replace(/ [^ ]*$|.$/u, '');
  // A dot in front would hide the file.
  return name.replace(/^[ .]+|[ .]+$/g, '');
}
