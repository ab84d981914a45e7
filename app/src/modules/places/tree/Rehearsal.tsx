import { startTransition, useEffect, useState } from "react";
import { PlaceRow } from "./PlaceRow";
import { siteTree, type outlineOf, type SiteTree } from "./siteTree";
import styles from "./tree.module.css";

const search = "e";
const screenful = 20;

/**
 * Code is slow when it first runs, and that should not delay the first key of a search. So one search is rendered
 * invisibly in an idle moment, and removed in the next.
 */
export const Rehearsal = ({ outlines }: { outlines: readonly ReturnType<typeof outlineOf>[] }) => {
  const [tree, setTree] = useState<SiteTree | "over">();
  useEffect(() => {
    if (tree === "over") return undefined;
    const find = () => outlines.flatMap((outline) => siteTree(outline, search, new Set()) ?? [])[0];
    const step = requestIdleCallback(() => startTransition(() => setTree((!tree && find()) || "over")));
    return () => cancelIdleCallback(step);
  }, [outlines, tree]);
  if (!tree || tree === "over") return null;
  return (
    <div inert className={styles.unseen}>
      {tree.rows.slice(0, screenful).map((row) => (
        <PlaceRow key={row.id} {...{ row, search }} site={tree.site} onToggle={() => {}} />
      ))}
    </div>
  );
};
