import styles from "./BoldSubString.module.css";

interface Props {
  text: string;
  /** Taken literally, in upper or lower case. */
  search: string;
}

/** A text that highlights what people searched for. */
export const BoldSubString = ({ text, search }: Props) => {
  if (!search) return text;
  const literal = search.replaceAll(/[\\^$.*+?()[\]{}|/]/g, String.raw`\$&`);
  // Split by a group, the matches are the odd parts.
  return text.split(new RegExp(`(${literal})`, "iu")).map((part, index) =>
    index % 2 ? (
      // eslint-disable-next-line react/no-array-index-key
      <mark key={index} className={styles.match}>
        {part}
      </mark>
    ) : (
      part
    ),
  );
};
