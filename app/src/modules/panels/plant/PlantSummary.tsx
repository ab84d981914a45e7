/*
 * Shows the state of a plant at a glance: a pill for each connection, then figures for tags,
 * alarms, alarms to acknowledge and the size of the history. It keeps no state and draws what the
 * status holds; a tap on the alarms figure is passed to the parent.
 */
import type { ReactNode } from "react";
import { Ks, KsFigure, KsFigures, KsLine, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import { NowPill } from "@/widgets/NowPill";
import styles from "./plant.module.css";
import type { PlantConn, PlantStatus } from "./plantRecords";
import { historySize } from "./plantWording";

/**
 * Read once when the module loads, so a color assigned to the palette later would not arrive here.
 */
const { success, danger, accent, warning } = Ks.palette;

/**
 * A state that is none of the four named ones is shown as off, in the same quiet color as
 * disabled.
 */
const lookOf = ({ state }: PlantConn): [word: string, color: string] => {
  if (state === "ok") return [S.ptConnOk, success];
  if (state === "error") return [S.ptConnError, danger];
  if (state === "connecting") return [S.ptConnConnecting, accent];
  return [state === "disabled" ? S.ptConnDisabled : S.ptConnOff, "var(--ks-text-lo)"];
};

/** Shows the reason behind a short word, on hover and on tap. */
export const WithReason = ({ reason, children }: { reason: string | undefined; children: ReactNode }) =>
  reason ? (
    <button type="button" className={styles.reason} title={reason} onClick={() => showSnack(reason)}>
      {children}
    </button>
  ) : (
    children
  );

/**
 * Alarms and unacknowledged alarms are colored separately. With 2 alarms, both acknowledged, the
 * first figure has the warning color and the second, at 0, has none.
 */
export const PlantSummary = ({ status, onAlarms }: { status: PlantStatus; onAlarms: () => void }) => (
  <>
    {status.connections.length > 0 && (
      <KsLine gap={6} wrap>
        {status.connections.map((link, place) => {
          const [word, color] = lookOf(link);
          return (
            // oxlint-disable-next-line react/no-array-index-key -- Two links can have one name, or none.
            <WithReason key={place} reason={link.error}>
              <NowPill of={link.name} label={word} color={color} />
            </WithReason>
          );
        })}
      </KsLine>
    )}
    <KsFigures>
      <KsFigure label={S.ptTags} value={status.tags} />
      <KsFigure
        label={S.ptAlarms}
        value={status.alarms}
        color={status.alarms > 0 ? warning : undefined}
        onTap={onAlarms}
      />
      <KsFigure label={S.ptToAck} value={status.unacked} color={status.unacked > 0 ? danger : undefined} />
      <KsFigure label={S.ptHistorySize} value={historySize(status.historyBytes)} />
    </KsFigures>
  </>
);
