import { Fragment, type ReactNode } from "react";
import { openWebPage } from "@/utils/openOutside";

/** Rendered as they are, but without attributes. */
const plainTags = ["p", "ul", "ol", "li", "b", "strong", "i", "em", "br", "h3", "h4"] as const;
const silent = new Set(["script", "style", "title", "template"]);

/** Release notes in HTML. Only text, emphasis, lists and links to web pages are rendered. */
export const ReleaseNotes = ({ html }: { html: string }) =>
  draw(new DOMParser().parseFromString(html, "text/html").body);

const draw = (node: Node): ReactNode => {
  if (node instanceof Text) return node.data;
  if (!(node instanceof Element) || silent.has(node.localName)) return null;
  // The notes never change their order.
  // eslint-disable-next-line react/no-array-index-key
  const children = [...node.childNodes].map((child, index) => <Fragment key={index}>{draw(child)}</Fragment>);
  const address = node.localName === "a" && node.getAttribute("href");
  if (address)
    return (
      <a
        href={address.startsWith("https:") ? address : "#notes"}
        onClick={(event) => {
          event.preventDefault();
          void openWebPage(address);
        }}
      >
        {children}
      </a>
    );
  const Tag = plainTags.find((tag) => tag === node.localName);
  if (Tag === "br") return <br />;
  return Tag ? <Tag>{children}</Tag> : children;
};
