import type { HTMLAttributes } from "react";

interface Props extends HTMLAttributes<HTMLElement> {
  as?: "div" | "section" | "article" | "header" | "ul" | "ol" | "li" | "p" | "span" | "fieldset";
  /** In pixels, or as CSS takes it. */
  gap?: number | string;
}

/** Things one under another, none wider than the stack. */
export const KsStack = ({ as: Tag = "div", gap = 12, ...rest }: Props) => (
  <Tag {...rest} style={{ display: "grid", gridTemplateColumns: "minmax(0, 1fr)", gap }} />
);

interface Line extends Props {
  /** Wraps into further lines if one has no room for all. */
  wrap?: boolean;
  align?: "center" | "start" | "end" | "baseline" | "stretch";
  justify?: "center" | "end" | "space-between";
}

/** Things beside each other. */
export const KsLine = ({ as: Tag = "div", gap = 8, wrap, align = "center", justify, ...rest }: Line) => (
  <Tag
    {...rest}
    style={{
      display: "flex",
      flexWrap: wrap ? "wrap" : undefined,
      gap,
      alignItems: align,
      justifyContent: justify,
    }}
  />
);
