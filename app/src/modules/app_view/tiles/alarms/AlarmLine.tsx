/*
 * Draws the content of one alarm's row: a severity dot, the type, the source with the time, and
 * then the steps still open or the severity in words. The caller supplies the list item and
 * decides, by passing `action` or not, whether there are buttons. A pressed button hands its alarm
 * and step to that shared action, whose busy state comes back to the buttons.
 */
import type { AlarmInfo, AlarmSeverity } from "@kestrin/client";
import type { CSSProperties } from "react";
import AckIcon from "~icons/material-symbols/done-rounded";
import ClearIcon from "~icons/material-symbols/clear-all-rounded";
import { Ks, KsIconButton } from "@/config/themes";
import type { Action } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { severityLabel } from "@/modules/alarm/alarmWording";
import { dateText } from "@/utils/format";
import styles from "./AppAlarmsTile.module.css";
import { stepId, type AlarmStep } from "./useTileAlarms";

/**
 * Typed by `AlarmSeverity`, so a severity without a colour fails to compile.
 */
export const severityColors: Record<AlarmSeverity, string> = {
  CRITICAL: "#ef4444",
  MAJOR: "#f97316",
  MINOR: "#f59e0b",
  WARNING: "#eab308",
  INDETERMINATE: "#64748b",
};

/** Without an action it says the severity in place of the buttons. */
export const AlarmLine = ({ alarm, action }: { alarm: AlarmInfo; action: Action<AlarmStep> | undefined }) => {
  const { type, severity, createdTime, acknowledged, cleared } = alarm;
  const color = severityColors[severity];
  // `||` rather than `??`, so that an empty label also gives way to the name.
  const source = alarm.originatorLabel || alarm.originatorName;
  const time = createdTime === undefined ? undefined : dateText(createdTime, "day", "time24");

  const button = (step: AlarmStep["step"]) => {
    if (!action || !alarm.id) return null;
    // The same object names the step for the busy check and is what `run` receives, so the two
    // can't drift apart.
    const own = { alarmId: alarm.id.id, step };
    const [icon, label, tint] =
      step === "ack" ? [AckIcon, S.acknowledge, Ks.palette.accent] : [ClearIcon, S.alClear, color];
    // The busy sign belongs to this step alone, but a step running on another alarm disables this
    // button too, as steps run one at a time.
    return (
      <KsIconButton
        icon={icon}
        busy={action.isBusy(stepId(own))}
        size={20}
        label={label}
        style={{ color: Ks.ink(tint), "--step": tint } as CSSProperties}
        disabled={action.isBusy()}
        onClick={() => void action.run(own)}
      />
    );
  };

  // The two steps are independent: an alarm that is cleared but not acknowledged still offers to
  // be acknowledged.
  return (
    <>
      <span
        // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- It is drawn by its style.
        role="img"
        className={styles.dot}
        aria-label={severityLabel(severity)}
        // Without buttons the severity is written at the end.
        aria-hidden={!action || undefined}
        title={severityLabel(severity)}
        style={{ "--severity": color } as CSSProperties}
      />
      <p>
        <bdi className={styles.type}>{type}</bdi>
        <span>
          {source && <bdi>{source}</bdi>}
          {time && <time>{time}</time>}
        </span>
      </p>
      {!acknowledged && button("ack")}
      {!cleared && button("clear")}
      {!action && <small style={{ color: Ks.ink(color) }}>{severityLabel(severity)}</small>}
    </>
  );
};
