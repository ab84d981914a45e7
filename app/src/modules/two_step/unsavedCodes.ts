import { ksConfirm } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import type { MySecurity } from "@/utils/services/brand/AccountSecurity";
import { SecurityApi } from "./SecurityApi";

/** Stored from the creation of backup codes until people confirm that they have saved them. */
export const unsavedCodes = "backupCodes";

/** Codes that nobody has saved count as none. */
export const loadSecurity = async ({
  backend,
  unfinished,
}: Pick<Services, "backend" | "unfinished">): Promise<MySecurity> => {
  const security = await SecurityApi.me(backend);
  if (!(await unfinished.left(unsavedCodes).catch(() => undefined))) return security;
  return { ...security, methods: security.methods?.filter((method) => method !== "BACKUP_CODE") };
};

/** Asked at a start, if the app has ended while it showed new codes. */
export const askForNewCodes = async () => {
  const title = S.tfCreateCodes;
  if (!(await ksConfirm({ title, message: S.tfCodesUnsaved, confirmLabel: title }))) return true;
  navigateTo("/twoStep");
  return false;
};
