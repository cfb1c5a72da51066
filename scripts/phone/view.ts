import type { Node } from 'yoga-layout/load';

export type Props = Record<string, any>;

interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** What all versions of a view share: React Native makes a new one for each change. */
interface Family {
  viewName: string;
  /** To React, the view's name in events. */
  handle?: unknown;
  scroll: { x: number; y: number };
  /** The chosen page of a pager. */
  page: number;
  /** Its place within its parent. */
  frame?: Box;
}

export interface View {
  family: Family;
  props: Props;
  children: View[];
  layout?: Node;
  /** Its place on the screen. */
  box?: Box;
}

export const isText = ({ family }: View) => family.viewName === 'RCTText';

export const textOf = ({ props, children }: View): string =>
  props.text ?? children.map(textOf).join('');

/** These are laid out without what is in them. */
const WHOLE = /^(RCTText|RNSVG\w+|Android(TextInput|Switch|ProgressBar))$/;

/** Leaves out other tabs, other pages, and screens with another one above them. */
export function shownChildren({ family, children }: View): View[] {
  if (WHOLE.test(family.viewName)) return [];
  if (family.viewName === 'RNCViewPager') return children.slice(family.page, family.page + 1);
  const shown = children.filter(
    ({ props }) => props.display !== 'none' && props.activityState !== 0,
  );
  return family.viewName === 'RNSScreenStack' ? shown.slice(-1) : shown;
}

/** All that is shown, from back to front. */
export const viewsIn = (view: View): View[] => [view, ...shownChildren(view).flatMap(viewsIn)];
