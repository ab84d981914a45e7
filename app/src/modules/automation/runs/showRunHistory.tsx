import { openLayer } from "@/config/themes";
import { RunHistorySheet } from "./RunHistorySheet";

/** @public The runs of an automation, in a sheet. `openRunId` is unfolded from the start. */
export async function showRunHistory(
  automationId: string,
  options: { name?: string | undefined; openRunId?: string | undefined } = {},
): Promise<void> {
  await openLayer((layer) => <RunHistorySheet layer={layer} automationId={automationId} {...options} />);
}
