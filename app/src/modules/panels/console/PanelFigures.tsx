/*
 * Draws the figures for screen, uptime, memory and outbox from a PanelStatus. A reading that is
 * missing becomes an undefined value, so the figure keeps its place and label.
 */
import { Ks, KsFigure, KsFigures } from "@/config/themes";
import { S } from "@/generated/S";
import { uptimeText } from "@/modules/device/statusWords";
import { numberText } from "@/utils/format";
import { round } from "@/utils/round";
import type { PanelStatus } from "./PanelStatus";
import { memoryText, screenText, showingName } from "./statusWording";

export const PanelFigures = ({ status }: { status: PanelStatus }) => {
  // A missing outbox counts as 0, and then `online` decides: an online panel has nothing waiting,
  // while an offline one gets no value, because its readings were dropped. An outbox of 12 reads
  // "12 KB" in the warning colour.
  const { uptimeSeconds, cpuPct, outboxKb = 0, online } = status;
  const showing = showingName(status);
  return (
    <KsFigures>
      <KsFigure label={S.pcScreen} value={screenText(status)} note={showing && S.pcShowing(showing)} />
      <KsFigure
        label={S.pcUptime}
        value={uptimeSeconds === undefined ? undefined : uptimeText(uptimeSeconds)}
      />
      <KsFigure
        label={S.pcMemory}
        value={memoryText(status)}
        unit="GB"
        note={cpuPct !== undefined && S.pcCpu(round(cpuPct))}
      />
      <KsFigure
        label={S.pcWaiting}
        value={outboxKb > 0 ? `${numberText(outboxKb, 0)} KB` : online ? S.pcNothingWaiting : undefined}
        color={outboxKb > 0 ? Ks.palette.warning : undefined}
        note={S.pcWaitingHint}
      />
    </KsFigures>
  );
};
