import type { CSSProperties, ReactNode } from "react";
import FailedIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import { Ks, KsCard, KsIconChip, type Icon } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";
import { momentText } from "@/widgets/LastKnownNote";
import { RetryButton } from "@/widgets/page/RetryButton";
import styles from "./Tile.module.css";

// The building blocks of the tiles.

interface Props {
  /** What a screen reader calls the tap. */
  label?: string;
  onTap?: (() => void) | undefined;
  /** A colour that lights the card up from its corner. */
  tint?: string | undefined;
  /** A gradient to fill it with, under white text. */
  fill?: string | undefined;
  className?: string | undefined;
  children: ReactNode;
}

export const Tile = ({ label, onTap, tint, fill, className = "", children }: Props) => (
  <KsCard
    {...{ label, onTap }}
    withControls
    className={`${styles.tile} ${fill ? styles.filled : ""} ${className}`}
    gradient={fill ?? (tint && `linear-gradient(150deg, ${Ks.fade(tint, 0.2)}, ${Ks.fade(tint, 0.06)} 70%)`)}
  >
    {children}
  </KsCard>
);

export const deepFill = (color: string) => Ks.accentGradient(Ks.deep(color));

/** The top of a tile of one thing: its icon, and a switch or a mark. */
export const Top = ({ icon, color, children }: { icon: Icon; color: string; children?: ReactNode }) => (
  <div className={styles.top}>
    <KsIconChip icon={icon} color={color} size={44} />
    {children}
  </div>
);

/** Cut to one line, unless it is `whole`, as for the app's own texts. */
export const Name = ({ whole = false, children }: { whole?: boolean; children: string }) => (
  <h2 className={styles.name} data-whole={whole || undefined}>
    <bdi>{children}</bdi>
  </h2>
);

export const Line = ({ color, children }: { color?: string | undefined; children: ReactNode }) => (
  <p className={styles.line} style={color ? { color: Ks.ink(color), fontWeight: 600 } : undefined}>
    {children}
  </p>
);

/** The top of a tile that sums something up. */
export const Title = ({ icon: Icon, color, children }: { icon: Icon; color?: string; children: string }) => (
  <h2 className={styles.title}>
    <Icon color={color && Ks.ink(color)} />
    <span>{children}</span>
  </h2>
);

export const Figure = ({
  value,
  unit,
  color,
}: {
  value: string;
  unit?: string | undefined;
  color?: string;
}) => (
  <p
    className={styles.figure}
    style={{ color: color && Ks.ink(color), "--letters": value.length } as CSSProperties}
  >
    <bdi dir="ltr">
      {value}
      {unit && <small> {unit}</small>}
    </bdi>
  </p>
);

/** Shown when there is nothing to list. */
export const Note = ({ children }: { children: ReactNode }) => <p className={styles.note}>{children}</p>;

export const LiveDot = () => <i className={styles.dot} />;

export const Rows = ({ onTap, children }: { onTap?: (() => void) | undefined; children: ReactNode }) => (
  // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex, jsx-a11y/click-events-have-key-events, jsx-a11y/no-noninteractive-element-interactions -- It scrolls, and keys reach the tile's own button.
  <ul className={styles.rows} tabIndex={0} onClick={onTap}>
    {children}
  </ul>
);

export const Row = ({ mark, name, value }: { mark: ReactNode; name: string; value?: ReactNode }) => (
  <li>
    {mark}
    <span className={styles.rowName}>
      <bdi>{name}</bdi>
    </span>
    {value && <bdi className={styles.rowValue}>{value}</bdi>}
  </li>
);

export const Failed = ({ onRetry }: { onRetry: () => unknown }) => (
  <div className={styles.failed} data-load-failed>
    <FailedIcon />
    <p>{S.cmLoadFailed}</p>
    <RetryButton onRetry={onRetry} />
  </div>
);

export const Age = ({ of: time }: { of: number | undefined }) =>
  time !== undefined && (
    <p className={styles.age} data-load-failed>
      {S.lnLastKnown(momentText(time))}
    </p>
  );

interface BodyProps<T> {
  load: Load<T>;
  /** Whether it says that all is well or that there is nothing. Shown only if the latest load succeeded. */
  isCalm?: (data: T) => boolean;
  children: (data: T) => ReactNode;
}

export const Body = <T,>({ load: { data, error, lastKnown, reload }, isCalm, children }: BodyProps<T>) => {
  if (error !== undefined && (data === undefined || isCalm?.(data))) return <Failed onRetry={reload} />;
  if (data === undefined) return <Note>{S.alLoading}</Note>;
  return (
    <>
      {children(data)}
      <Age of={lastKnown} />
    </>
  );
};
