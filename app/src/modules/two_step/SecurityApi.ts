import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { fetchMySecurity, type MySecurity } from "@/utils/services/brand/AccountSecurity";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

export const authenticatorOffered = ({ available }: MySecurity) => available.includes("TOTP");
export const backupCodesOffered = ({ available }: MySecurity) => available.includes("BACKUP_CODE");
export const hasBackupCodes = ({ methods = [] }: MySecurity) => methods.includes("BACKUP_CODE");

const twoFactor = "/api/security/two-factor";

export const SecurityApi = {
  me: fetchMySecurity,

  /** Its `authUrl` is for the authenticator app. The whole object is sent back unchanged with the first code. */
  startAuthenticator: async (backend: KestrinBackend) =>
    read.object(read.object(await backend.post(`${twoFactor}/authenticator`, {}))["config"]),

  confirm: (backend: KestrinBackend, config: JsonObject, code: string) =>
    backend.post(`${twoFactor}/authenticator/confirm`, { config, code }),

  /** New codes, which replace all earlier ones. */
  async backupCodes(backend: KestrinBackend) {
    const reply = read.object(await backend.post(`${twoFactor}/backup-codes`, {}));
    return read.asTexts(reply["codes"]) ?? [];
  },

  turnOff: (backend: KestrinBackend) => backend.delete(twoFactor),
};
