/*
 * Shows one audit log entry in full, with the action's data as indented JSON. It requests nothing
 * from the server: the id in the query string is a key to the entry that the list stored in the
 * query cache before navigating here.
 */
import { Navigate, useSearchParams } from "react-router";
import { KsGroup, KsSectionHeader, KsValueRow } from "@/config/themes";
import { S } from "@/generated/S";
import { getTranslatedActionType, getTranslatedEntityType } from "@/utils/enumNames";
import { KsPage } from "@/widgets/page/KsPage";
import { CodeBlock } from "../CodeBlock";
import { useOpenedAuditLog } from "./useAuditLogs";

export const AuditLogDetailsPage = () => {
  const [query] = useSearchParams();
  const entry = useOpenedAuditLog(query.get("id") ?? "");
  // The cache has no entry after a browser reload, for example, so the user goes to the list
  // instead. With replace, the back button doesn't return to this address and redirect again.
  if (!entry) return <Navigate to="/auditLogs" replace />;

  const { entityName, entityId, actionType, actionData, actionStatus, actionFailureDetails } = entry;
  // Without an entity name the general title moves up from the subtitle, so it isn't shown twice.
  return (
    <KsPage title={entityName || S.auditLogDetails} subtitle={entityName ? S.auditLogDetails : undefined}>
      <KsGroup>
        <KsValueRow label={S.entityType} value={getTranslatedEntityType(entityId.entityType)} />
        <KsValueRow label={S.type} value={getTranslatedActionType(actionType)} />
      </KsGroup>
      <section>
        <KsSectionHeader title={S.actionData} />
        <CodeBlock text={JSON.stringify(actionData, null, 2)} />
      </section>
      {actionStatus === "FAILURE" && actionFailureDetails && (
        <section>
          <KsSectionHeader title={S.failureDetails} />
          <CodeBlock text={actionFailureDetails} failure />
        </section>
      )}
    </KsPage>
  );
};
