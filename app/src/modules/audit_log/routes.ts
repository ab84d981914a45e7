// Who changed what: the platform's audit log for administrators, and the change log, whose versions can be restored.
// The feed of events is in `activity`.

import { administrators } from "@/core/navigation/access";
import { shellPage, type FeaturePages } from "@/core/navigation/Page";

export const auditLogPages = {
  "/auditLogDetails": shellPage(
    async () => (await import("./audit/AuditLogDetailsPage")).AuditLogDetailsPage,
    administrators,
  ),
  "/auditLogs": shellPage(
    async () => (await import("./audit/KestrinAuditLogsPage")).KestrinAuditLogsPage,
    administrators,
  ),
  "/changeFeed": shellPage(async () => (await import("./changes/ChangeFeedPage")).ChangeFeedPage),
} satisfies FeaturePages;
