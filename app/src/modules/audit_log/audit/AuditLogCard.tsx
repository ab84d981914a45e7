import type { AuditLog } from "@kestrin/client";
import { Ks, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { agoText } from "@/utils/format";
import { useNow } from "@/utils/useNow";
import { EntryCard } from "../EntryCard";
import { auditLine, auditLook } from "./auditWording";
import { useOpenAuditLog } from "./useAuditLogs";

export const AuditLogCard = ({ entry }: { entry: AuditLog }) => {
  const { actionType, actionStatus, userName, createdTime } = entry;
  const open = useOpenAuditLog();
  const now = useNow();
  return (
    <EntryCard
      look={auditLook(actionType)}
      title={auditLine(entry)}
      user={userName}
      end={
        <>
          {actionStatus === "SUCCESS" ? (
            <KsStatusPill label={S.plStOk} color={Ks.palette.success} />
          ) : (
            <KsStatusPill label={S.cmFailed} color={Ks.palette.danger} />
          )}
          {createdTime !== undefined && <bdi>{agoText(createdTime, now)}</bdi>}
        </>
      }
      onTap={() => open(entry)}
    />
  );
};
