import { startTransition, useEffect, useState } from "react";
import { PlaceRow } from "./PlaceRow";
import { siteTree, type outlineOf, type SiteTree } from "./siteTree";
import styles from "./tree.module.css";

const search = "e";
const screenful = 20;

/**
 * The engine runs code slowly the first time, and that shall not be at the first key. So one search is made and
 * drawn in a quiet moment, unseen, and taken away in the next.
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
