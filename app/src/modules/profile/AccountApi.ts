import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

/** What people type, and the backend wants to hear, before anything is deleted. */
export const deletionWord = "DELETE";

/** All that the brand backend holds of the account. */
export const AccountApi = {
  /** As the text of a file. */
  async export(backend: Pick<KestrinBackend, "get">) {
    const data = await backend.get("/api/account/export");
    if (data === undefined || data === null) throw new Error("The export came empty");
    return JSON.stringify(data, undefined, 2);
  },

  delete: (backend: Pick<KestrinBackend, "delete">) =>
    backend.delete("/api/account", { confirm: deletionWord }),
};
