import DOMPurify from 'dompurify';

const UNWANTED = ['script', 'style', 'iframe', 'object', 'embed'];

/** A stored text without what could run or load something in the page. */
export const cleaned = (html: string): DocumentFragment =>
  DOMPurify.sanitize(html, {
    FORBID_TAGS: UNWANTED,
    // Otherwise what stands in them would stay.
    ADD_FORBID_CONTENTS: UNWANTED,
    ADD_ATTR: ['target'],
    // Payment and app links; those that run scripts are still taken out.
    ALLOW_UNKNOWN_PROTOCOLS: true,
    RETURN_DOM_FRAGMENT: true,
  }) ?? new DocumentFragment();
