/*
 * Runs an export for the page and holds what the page shows of it: the format under way and the
 * last outcome. `start` lets one export in and resets the state around it, while `run` makes the
 * file, shares it and turns success, an empty result or an error into an `Outcome`.
 */
import { useEffect, useRef, useState } from "react";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { shareFile } from "@/platform/files/shareFile";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { exportTelemetry, type ExportFormat, type ExportOrder } from "./exportTelemetry";

interface Outcome {
  readonly kind: "done" | "capped" | "failed";
  readonly lines: readonly string[];
}

/** One export at a time. Leaving the page ends it: no share sheet opens over another page. */
export function useExport() {
  const { client } = useServices();
  const [running, setRunning] = useState<ExportFormat>();
  const [outcome, setOutcome] = useState<Outcome>();
  const underWay = useRef<AbortController>(undefined);
  // The cleanup reads the ref when the page closes, so it aborts the export under way at that
  // moment.
  useEffect(() => () => underWay.current?.abort(), []);

  const run = async (order: ExportOrder, signal: AbortSignal): Promise<Outcome> => {
    try {
      const made = await exportTelemetry(client, order, signal);
      if (!made) return { kind: "failed", lines: [S.dxeNoData] };
      await shareFile(made.file, S.dxeSubject(order.device.name));
      return { kind: made.notes.length > 0 ? "capped" : "done", lines: [made.summary, ...made.notes] };
    } catch (error) {
      return { kind: "failed", lines: [whyNotDone(error, S.dxeFailed(S.tryAgain))] };
    }
  };

  const start = async (order: ExportOrder) => {
    // The ref changes at once, but `running` only with the next render, so a quick second tap is
    // stopped here.
    if (underWay.current) return;
    underWay.current = new AbortController();
    setRunning(order.format);
    setOutcome(undefined);
    // `run` turns errors into an outcome, so the lines below still free the hook for the next
    // export.
    setOutcome(await run(order, underWay.current.signal));
    setRunning(undefined);
    underWay.current = undefined;
  };

  return { running, outcome, start, clearOutcome: () => setOutcome(undefined) };
}
