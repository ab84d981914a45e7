/*
 * Draws one line of an icon and a text, which becomes a button if it can be tapped, or nothing at
 * all without a text.
 */
import { KsLine, KsParts, type Icon } from "@/config/themes";
import styles from "./Fact.module.css";

interface Props {
  icon: Icon;
  /** Without one, the line is left out. */
  text: string | undefined;
  /** Makes the text a link. */
  onTap?: (() => void) | undefined;
}

/**
 * Renamed to `Icon` because JSX takes a lower-case tag for an HTML element.
 */
export const Fact = ({ icon: Icon, text, onTap }: Props) =>
  text && (
    <KsLine as="p" gap={10} align="start" className={styles.fact}>
      <Icon />
      {onTap ? (
        <button type="button" className={styles.link} onClick={onTap}>
          <bdi>{text}</bdi>
        </button>
      ) : (
        <bdi>
          <KsParts text={text} />
        </bdi>
      )}
    </KsLine>
  );
