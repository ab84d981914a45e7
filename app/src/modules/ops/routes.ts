import { detailPage, type FeaturePages } from "@/core/navigation/Page";
import { KestrinPermissions } from "@/utils/permissions";

export const opsPages = {
  "/operations": detailPage(async () => (await import("./OperationsPage")).OperationsPage),
  "/opsAssistant": detailPage(
    async () => (await import("./OpsAssistantPage")).OpsAssistantPage,
    ({ user }) => KestrinPermissions.anyAi(user),
  ),
} satisfies FeaturePages;
