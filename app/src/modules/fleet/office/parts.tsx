import { Ks } from "@/config/themes";
import styles from "./office.module.css";

/** In place of a section's content. */
export const Note = ({ text }: { text: string }) => <p className={styles.note}>{text}</p>;

/** Darkens the colour under white digits until they are readable. */
const disc = (color: string, ink = Ks.onColor(color)) => {
  return { color: ink, background: ink === "#ffffff" ? Ks.readable(color, false) : color };
};

/** A number in a ranking or along a route, on a disc if it has a colour. */
export const Place = ({
  number,
  color,
  ink,
}: {
  number: number;
  color: string | undefined;
  ink?: string;
}) => (
  <span className={styles.place} style={color ? disc(color, ink) : undefined}>
    {number}
  </span>
);
