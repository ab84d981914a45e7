/*
 * Gives the cards of the panel console their common frame and the small parts used inside it. A
 * card wraps its content in a titled section, and PanelAnswer fills such content from a load, or
 * says why there is nothing to show. useRefresh turns a load into the props of a WorkButton,
 * except for enabled, which the caller has to add.
 */
import { useId, type ReactNode } from "react";
import RefreshIcon from "~icons/material-symbols/refresh-rounded";
import { Ks, KsCard, KsIconButton, KsSpinner, type Icon } from "@/config/themes";
import { isolated } from "@/config/themes/isolated";
import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import { useTrying } from "@/widgets/page/useTrying";
import type { Panel } from "../console/usePanel";
import { panelReason } from "../rpc/panelFailure";
import styles from "./cards.module.css";

interface Props {
  title: string;
  subtitle?: ReactNode;
  /** A button at the end of the title. */
  trailing?: ReactNode;
  children: ReactNode;
}

export const ConsoleCard = ({ title, subtitle, trailing, children }: Props) => {
  // Ties the section to its own heading, also with several cards on one page.
  const id = useId();
  return (
    <KsCard>
      <section className={styles.card} aria-labelledby={id}>
        <div className={styles.head}>
          <div>
            <h2 id={id}>{title}</h2>
            {subtitle && <Note>{subtitle}</Note>}
          </div>
          {trailing}
        </div>
        {children}
      </section>
    </KsCard>
  );
};

/**
 * Without a color the style stays unset and the class decides.
 */
export const Note = ({ color, children }: { color?: string | undefined; children: ReactNode }) => (
  <p className={styles.note} style={{ color: color && Ks.ink(color) }}>
    {isolated(children)}
  </p>
);

/**
 * For an offline panel, the error and the last known answer are taken out of the copy of the load
 * that is passed on. The offline note is then the reason given, and no spinner shows for an answer
 * that can't come.
 */
interface Answer<T> {
  panel: Panel;
  load: Load<T>;
  /** Shown during the first load. */
  reading: string;
  offline: string;
  children: (data: T) => ReactNode;
}

/** The panel's answer, or why there is none. */
export const PanelAnswer = <T,>({ panel, load, reading, offline, children }: Answer<T>) => (
  <>
    {!panel.online && <Note>{offline}</Note>}
    <Loaded
      small
      load={panel.online ? load : { ...load, error: undefined, lastKnown: undefined }}
      why={panelReason}
      skeleton={
        panel.online ? (
          <output className={styles.reading}>
            <KsSpinner size={16} />
            {reading}
          </output>
        ) : null
      }
    >
      {children}
    </Loaded>
  </>
);

interface Button {
  icon: Icon;
  label: string;
  busy: boolean;
  enabled: boolean;
  /**
   * May return a promise, which the button drops, so failures have to be handled inside.
   */
  onTap: () => unknown;
}

/**
 * A busy button isn't marked as disabled, even if enabled turns false during the work.
 */
export const WorkButton = ({ icon, label, busy, enabled, onTap }: Button) => (
  <KsIconButton
    icon={icon}
    label={label}
    busy={busy}
    size={22}
    style={{ color: "var(--ks-text-lo)" }}
    disabled={!enabled && !busy}
    onClick={() => void onTap()}
  />
);

/** Shows as busy only for a manual refresh, not while polling. */
export const useRefresh = ({ reload }: Load<unknown>) => {
  const { isTrying: busy, retry: onTap } = useTrying(reload);
  return { icon: RefreshIcon, label: S.pcRefresh, busy, onTap };
};
