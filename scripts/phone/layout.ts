/*
 * Finds the place of each shown view by building a tree of Yoga nodes beside the tree of views.
 * `prepareLayout` must have finished before `layOut` is called, because Yoga and its config are
 * kept in module variables. `layOut` frees the nodes of the pass before, builds and calculates new
 * ones, and then `place` turns positions within the parent into boxes on the screen. `styles`
 * leads from a property's name to the node's setter, and a property without an entry there doesn't
 * affect the layout.
 */
import {
  Edge,
  Errata,
  Gutter,
  loadYoga,
  type Config,
  type Node,
  type Yoga,
} from 'yoga-layout/load';
import { measureText } from './text';
import { isText, shownChildren, type Props, type View } from './view';

/** A cheap phone. Android draws its clock and its buttons over the app, within the insets. */
export const device = { width: 360, height: 740, scale: 2, top: 36, bottom: 24 };

let yoga: Yoga;
let config: Config;
/**
 * The nodes of the latest pass. They live until the next one begins, because `findGaps` still
 * reads paddings from them through `view.layout`.
 */
let last: Node[] = [];

export async function prepareLayout() {
  yoga = await loadYoga();
  config = yoga.Config.create();
  // Rounds to whole pixels, which are half points at a scale of 2.
  config.setPointScaleFactor(device.scale);
  config.setErrata(Errata.All); // as React Native does
}

/** The first word in the names of Yoga's constants. */
const KINDS = {
  ...{ alignContent: 'ALIGN', alignItems: 'ALIGN', alignSelf: 'ALIGN', display: 'DISPLAY' },
  ...{ flexDirection: 'FLEX_DIRECTION', flexWrap: 'WRAP', justifyContent: 'JUSTIFY' },
  ...{ overflow: 'OVERFLOW', position: 'POSITION_TYPE' },
};
const EDGES = {
  ...{ '': Edge.All, Left: Edge.Left, Top: Edge.Top, Right: Edge.Right, Bottom: Edge.Bottom },
  ...{ Horizontal: Edge.Horizontal, Inline: Edge.Horizontal, Vertical: Edge.Vertical },
  ...{ Block: Edge.Vertical, Start: Edge.Start, InlineStart: Edge.Start, End: Edge.End },
  ...{ InlineEnd: Edge.End, BlockStart: Edge.Top, BlockEnd: Edge.Bottom },
};
const capital = (name: string) => name[0]!.toUpperCase() + name.slice(1);

const styles: Record<string, (node: Props, value: unknown) => void> = {
  gap: (node, value) => node.setGap(Gutter.All, value),
  columnGap: (node, value) => node.setGap(Gutter.Column, value),
  rowGap: (node, value) => node.setGap(Gutter.Row, value),
};
for (const name of [
  ...['width', 'height', 'minWidth', 'minHeight', 'maxWidth', 'maxHeight'],
  ...['flexBasis', 'flex', 'flexGrow', 'flexShrink', 'aspectRatio'],
]) {
  styles[name] = (node, value) => node[`set${capital(name)}`](value);
}
for (const [name, kind] of Object.entries(KINDS)) {
  // `setPosition` is taken by the edges, so the kind of position has a setter with another name.
  const set = name === 'position' ? 'setPositionType' : `set${capital(name)}`;
  styles[name] = (node, value) => {
    // For `alignItems`, "flex-start" becomes ALIGN_FLEX_START; for `flexWrap`, "nowrap" becomes
    // WRAP_NO_WRAP.
    const word = String(value).replace('nowrap', 'no-wrap').replace('-', '_').toUpperCase();
    node[set](yoga[`${kind}_${word}` as keyof Yoga]);
  };
}
for (const [name, edge] of Object.entries(EDGES)) {
  styles[`margin${name}`] = (node, value) => node.setMargin(edge, value);
  styles[`padding${name}`] = (node, value) => node.setPadding(edge, value);
  styles[`border${name}Width`] = (node, value) => node.setBorder(edge, value);
  styles[`inset${name}`] = (node, value) => node.setPosition(edge, value);
}
for (const name of ['Left', 'Top', 'Right', 'Bottom', 'Start', 'End']) {
  styles[name.toLowerCase()] = styles[`inset${name}`]!;
}

/** Android's own controls, in points. */
const CONTROLS: Props = {
  AndroidSwitch: { width: 47, height: 27 },
  AndroidProgressBar: { width: 36, height: 36 },
  AndroidTextInput: { width: 0, height: 40 },
};

/** A dialog or sheet, which covers the screen wherever it stands in the tree. */
const isWindow = ({ family }: View) => family.viewName === 'RCTModalHostView';

function build(view: View): Node {
  const node = yoga.Node.create(config);
  last.push(node);
  view.layout = node;
  const { viewName } = view.family;
  const { width, height } = device;
  // A window takes no room among its siblings and ignores its own style.
  const props = isWindow(view) ? { position: 'absolute', width, height } : view.props;
  for (const name in props) styles[name]?.(node, props[name]);

  if (isText(view) || CONTROLS[viewName]) {
    // Yoga asks this for the size of a leaf. Without a limit on the width, a text is measured on
    // lines of any length.
    node.setMeasureFunc(
      (width, mode) =>
        CONTROLS[viewName] ??
        measureText(view, mode === yoga.MEASURE_MODE_UNDEFINED ? Infinity : width),
    );
  }
  for (const child of shownChildren(view)) node.insertChild(build(child), node.getChildCount());
  return node;
}

/** Places what can be seen, and returns what has another place than before. */
function place(view: View, x: number, y: number): View[] {
  const { left, top, width, height } = view.layout!.getComputedLayout();
  view.box = isWindow(view)
    ? { x: 0, y: 0, width, height }
    : { x: x + left, y: y + top, width, height };
  const { scroll, frame } = view.family;
  // Kept in the family, which outlives the replaced view, so the next pass can compare. A view
  // without an earlier frame counts as moved; scrolling alone moves none.
  view.family.frame = { x: left, y: top, width, height };
  const isMoved = JSON.stringify(frame) !== JSON.stringify(view.family.frame);
  // In a view at y 100 that is scrolled by 60, a child with top 80 stands at 100 - 60 + 80 = 120.
  const moved = shownChildren(view).flatMap((child) =>
    place(child, view.box!.x - scroll.x, view.box!.y - scroll.y),
  );
  return isMoved ? [view, ...moved] : moved;
}

/** Lays out the screen as React Native does. */
export function layOut(root: View): View[] {
  for (const node of last) node.free();
  last = [];
  build(root).calculateLayout(device.width, device.height);
  return place(root, 0, 0);
}
