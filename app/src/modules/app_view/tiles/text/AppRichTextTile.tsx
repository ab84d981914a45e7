/*
 * Shows HTML from the widget's options, or a hint without any. The cleaned nodes go into the page
 * outside React, and one click handler on the scroller serves all links in them.
 */
import { useLayoutEffect, useRef, type MouseEvent } from "react";
import NotesIcon from "~icons/material-symbols/notes-rounded";
import { S } from "@/generated/S";
import { UrlAction } from "@/modules/dashboard/standard/UrlAction";
import * as read from "@/utils/read";
import { AppSurface } from "../frame/AppTile";
import { TileSay } from "../frame/TileHead";
import type { TileProps } from "../TileProps";
import styles from "./AppRichTextTile.module.css";
import { cleanHtml } from "./cleanHtml";
import { Scrolling } from "./Scrolling";

/** A link must not open in place of the app. */
const openLinks = (event: MouseEvent) => {
  // The click may land on an element within the link, such as bold text, so the nearest enclosing
  // link is sought.
  const address = (event.target as Element).closest("a")?.href;
  if (!address) return;
  event.preventDefault();
  void UrlAction.follow(address);
};

const Written = ({ html }: { html: string }) => {
  const place = useRef<HTMLDivElement>(null);
  // Runs before the paint and replaces the former nodes. The `div` must get no children from
  // React, which doesn't know of these nodes.
  useLayoutEffect(() => place.current?.replaceChildren(cleanHtml(html)), [html]);
  return (
    <Scrolling className={styles.body} onClick={openLinks}>
      <div ref={place} dir="auto" className={styles.written} />
    </Scrolling>
  );
};

export const AppRichTextTile = ({ widget }: TileProps) => {
  const html = read.trimmed(widget.opts["html"]);
  return (
    <AppSurface>
      {html ? <Written html={html} /> : <TileSay icon={NotesIcon}>{S.avNoHtml}</TileSay>}
    </AppSurface>
  );
};
