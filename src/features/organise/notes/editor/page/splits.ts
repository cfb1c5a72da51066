import { keepingSelection } from './selection';

// Some text nodes are split for a while, of which the browser knows nothing. A part that stayed on its own would get lost
// once "Undo" brings back the nodes from before.

let splits: [node: Text, part: Text][] = [];

export function splitText(node: Text, offset: number): Text {
  const part = node.splitText(offset);
  splits.push([node, part]);
  return part;
}

const isJoinable = ([node, part]: [Text, Text]) => part.previousSibling === node;

/** The first node of each text stays: the browser's undo refers to it. Parts that have moved are joined if they come back. */
export function joinTexts(): void {
  if (!splits.some(isJoinable)) return;
  keepingSelection(() => {
    const moved = splits.reverse().filter((split) => {
      if (!isJoinable(split)) return true;
      const [node, part] = split;
      node.appendData(part.data);
      part.remove();
      return false;
    });
    splits = moved.reverse();
  });
}
