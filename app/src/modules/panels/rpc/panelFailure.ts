import { toast } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { mayBeDone } from "@/utils/services/failure/failureOf";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { PanelError } from "./panelRpc";

/** Why a call to a panel failed. Unknown codes are shown as they are. */
export const panelReason = (error: unknown): string => {
  if (!(error instanceof PanelError)) return whyNotDone(error, S.pcNotDone, { away: S.pcNoAnswer });
  const sentences = new Map([
    ["panel.notRunning", S.pcAppNotRunning],
    ["backup.noPassword", S.pcBackupsNoPassword],
    ["noAnswer", S.pcNoAnswer],
    ["hub.unknownMethod", S.pcHubTooOld],
  ]);
  return sentences.get(error.code) ?? error.code;
};

export const panelFailText = (error: unknown): string => {
  const reason = panelReason(error);
  // Without an answer it may have been carried out, so "not done" could be wrong.
  return reason === S.pcNotDone || mayBeDone(error) ? reason : `${S.pcNotDone}: ${reason}`;
};

/** For `useAction`: how every command to a panel reports its outcome. */
export const panelToasts = { tell: toast, failed: panelFailText } as const;
