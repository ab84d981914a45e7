/*
 * Draws one audit log entry as a tappable card, with its look and wording derived from the action
 * type and its age from the current time. A tap passes the whole entry to the opener from
 * useOpenAuditLog, which stores it before navigating, so that the details page finds it.
 */
import type { AuditLog } from "@kestrin/client";
import { Ks, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { agoText } from "@/utils/format";
import { useNow } from "@/utils/useNow";
import { EntryCard, EntryLine, EntryTitle } from "../EntryCard";
import { auditLine, auditLook } from "./auditWording";
import { useOpenAuditLog } from "./useAuditLogs";

export const AuditLogCard = ({ entry }: { entry: AuditLog }) => {
  const { actionType, actionStatus, userName, createdTime } = entry;
  const open = useOpenAuditLog();
  const now = useNow();
  // Any status other than SUCCESS gets the failed pill; there is no neutral third case.
  const status =
    actionStatus === "SUCCESS" ? (
      <KsStatusPill label={S.plStOk} color={Ks.palette.success} />
    ) : (
      <KsStatusPill label={S.cmFailed} color={Ks.palette.danger} />
    );
  return (
    <EntryCard
      look={auditLook(actionType)}
      user={userName}
      end={createdTime !== undefined && <bdi>{agoText(createdTime, now)}</bdi>}
      onTap={() => open(entry)}
    >
      <EntryLine end={status}>
        <EntryTitle text={auditLine(entry)} lines={3} />
      </EntryLine>
    </EntryCard>
  );
};
