import DOMPurify from "dompurify";

const words = (list: string) => list.split(/\s+/);

/** Text, lists, tables, pictures and video. Nothing that runs, embeds a page, asks for input or styles the app. */
const allowed = {
  ALLOWED_TAGS:
    words(`a abbr b big blockquote br caption center cite code col colgroup dd del details div dl dt em
    figcaption figure font h1 h2 h3 h4 h5 h6 hr i img ins kbd li mark ol p pre q s samp small source span strike
    strong sub summary sup table tbody td tfoot th thead tr u ul video`),
  ALLOWED_ATTR:
    words(`align alt color colspan dir height href lang loop muted open poster rowspan src start style
    title type width`),
  ALLOW_DATA_ATTR: false,
  ALLOW_ARIA_ATTR: false,
};

/** The look of text, without positions and without anything that loads a file. */
const allowedStyle =
  /^(color|background-color|(font|text|margin|padding)-.+|border-(?!image).+|line-height|letter-spacing|white-space.*|vertical-align|list-style-type|(max-)?(width|height))$/;

const linkSchemes = new Set(["http:", "https:", "mailto:", "tel:"]);

/** An address without a host, or with the app's, would be fetched from the app itself. */
const isMedia = (address: string) => {
  const url = URL.parse(address);
  return (
    url !== null && ["http:", "https:", "data:"].includes(url.protocol) && url.origin !== location.origin
  );
};

const isLink = (address: string) => linkSchemes.has(URL.parse(address)?.protocol ?? "");

const tame = (element: HTMLElement) => {
  for (const [name, isSound] of [
    ["href", isLink],
    ["src", isMedia],
    ["poster", isMedia],
  ] as const) {
    const address = element.getAttribute(name) ?? "";
    // Written as a full address, because "http:page" is a host here, but a page of the app for the engine.
    if (isSound(address)) element.setAttribute(name, new URL(address).href);
    else element.removeAttribute(name);
  }
  for (const name of Array.from(element.style))
    if (!allowedStyle.test(name)) element.style.removeProperty(name);

  if (element instanceof HTMLImageElement)
    Object.assign(element, { alt: element.alt, loading: "lazy", referrerPolicy: "no-referrer" });
  if (element instanceof HTMLVideoElement)
    Object.assign(element, { controls: true, playsInline: true, preload: "metadata" });
};

/** A designer's HTML as nodes that are safe to insert. They are never turned into text and parsed again. */
export const cleanHtml = (html: string): DocumentFragment => {
  const nodes = DOMPurify.sanitize(html, { ...allowed, RETURN_DOM_FRAGMENT: true }) ?? new DocumentFragment();
  for (const element of nodes.querySelectorAll<HTMLElement>("*")) tame(element);
  return nodes;
};
