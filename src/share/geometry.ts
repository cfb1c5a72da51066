// A share image is laid out at a third of its file's size. Sizes are pixels of the file unless noted.

export const SHARE_W = 1080;
export const HOOK_H = 72;
export const TOP_CTA_H = 70;
export const SHARE_BODY_H = 1350;
export const FOOTER_H = 286;
export const SHARE_TOTAL_H = HOOK_H + TOP_CTA_H + SHARE_BODY_H + FOOTER_H;

/** Converts pixels of the file to layout units. */
export const px = (pixels: number): number => pixels * 0.3333333333333333;

/** In layout units. */
export const CARD_W = px(SHARE_W);
