/*
 * Draws the frame of a home's card, a head above a list of rows, and the pill that names a role.
 * One frame serves owned and shared homes because it reads only their name and icon, which both
 * have; everything that differs is handed in.
 */
import type { CSSProperties, ReactNode } from "react";
import { Ks, KsCard, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import type { Home, Role, SharedHome } from "./Home";
import styles from "./HomeCard.module.css";

interface Props {
  home: Home | SharedHome;
  /**
   * Reaches the stylesheet as the custom property `--tint`.
   */
  tint: string;
  /** Shown beside the name. */
  mark?: ReactNode;
  line: string;
  buttons: ReactNode;
  /** List items. */
  children: ReactNode;
}

/**
 * The label makes each card findable by its home's name, for screen readers and for the page's
 * tests alike.
 */
export const HomeCard = ({ home, tint, mark, line, buttons, children }: Props) => (
  <article aria-label={home.name}>
    <KsCard padding={0}>
      <div className={styles.head}>
        <span className={styles.icon} style={{ "--tint": tint } as CSSProperties} aria-hidden>
          {home.icon ?? "🏠"}
        </span>
        <div className={styles.texts}>
          <div className={styles.title}>
            <h3>
              <bdi>{home.name}</bdi>
            </h3>
            {mark}
          </div>
          <p>{line}</p>
        </div>
        <div className={styles.buttons}>{buttons}</div>
      </div>
      <ul className={styles.rows}>{children}</ul>
    </KsCard>
  </article>
);

/** `tint` is the colour for members; guests are always amber. */
export const RolePill = ({ of, tint }: { of: { role: Role }; tint: string }) =>
  of.role === "GUEST" ? (
    <KsStatusPill label={S.hmGuest} color={Ks.palette.warning} />
  ) : (
    <KsStatusPill label={S.hmMember} color={tint} />
  );
