import type { CSSProperties, ReactNode } from "react";
import { isolated } from "../isolated";
import { ink } from "../Ks";
import styles from "./KsFigures.module.css";
import { KsIconChip, type Icon } from "./KsIconChip";

interface Group {
  children: ReactNode;
  /** How many stand side by side, as long as their words fit. Else two on a phone, four in a wide column. */
  columns?: number | undefined;
  /** Without cards of their own, for use inside one. */
  plain?: boolean;
}

/** The key figures of a page: KsFigures of equal width. */
export const KsFigures = ({ children, columns, plain = false }: Group) => (
  <div
    className={styles.figures}
    data-columns={columns}
    data-plain={plain || undefined}
    data-tight={(columns ?? 0) > 2 || undefined}
    // Just too wide for one more to fit with its gap; they grow from there.
    style={{ "--share": columns && `calc(100% / ${columns + 1})` } as CSSProperties}
  >
    {children}
  </div>
);

interface Props {
  label: string;
  /** A dash while it is unknown, because that isn't 0. */
  value: ReactNode;
  unit?: string | undefined;
  /** A small line at the foot: a trend, a comparison. */
  note?: ReactNode;
  icon?: Icon | undefined;
  /** Any CSS colour: of the icon, or without one of the value. */
  color?: string | undefined;
  onTap?: (() => void) | undefined;
  /** Given, the figure is a filter that is on or off. */
  selected?: boolean | undefined;
}

export const KsFigure = ({ label, value, unit, note, icon, color, onTap, selected }: Props) => {
  const Box = onTap ? "button" : "div";
  return (
    <Box
      className={styles.figure}
      style={{ "--color": color } as CSSProperties}
      {...(onTap && { type: "button", onClick: onTap, "aria-pressed": selected })}
    >
      {icon && <KsIconChip icon={icon} color={color} size={34} />}
      <span className={styles.value} style={{ color: color && !icon ? ink(color) : undefined }}>
        <bdi>
          {value ?? "—"}
          {unit && value != null && (unit === "°" ? unit : <span className={styles.unit}> {unit}</span>)}
        </bdi>
      </span>
      <span className={styles.label}>{isolated(label)}</span>
      {note && <span className={styles.note}>{isolated(note)}</span>}
    </Box>
  );
};
