/** What scrolls `element`: the nearest ancestor that does, or the page. */
export const scrollerOf = (element: Element): Element => {
  for (let at = element.parentElement; at && at !== document.body; at = at.parentElement)
    if (/auto|scroll/.test(getComputedStyle(at).overflowY)) return at;
  return document.documentElement;
};

/** The page's own scroll events are fired on the document. */
export const scrollEventsOf = (scroller: Element): EventTarget =>
  scroller === document.documentElement ? document : scroller;
