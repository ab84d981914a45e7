import { Fragment } from "react";
import styles from "./KsParts.module.css";

/** A text of several parts, "Harbour plant · online". Where the line breaks between two, their dot isn't seen. */
export const KsParts = ({ text }: { text: string }) =>
  text.split(/\s+·\s+/).map((part, at) => (
    // oxlint-disable-next-line react/no-array-index-key -- A part is its place.
    <Fragment key={at}>
      {at > 0 && (
        <>
          <span className={styles.written}>{" ·"}</span>
          <span className={styles.dot}> </span>
        </>
      )}
      {part}
    </Fragment>
  ));
