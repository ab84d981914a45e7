import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

/** People type it, and the backend requires it, before anything is deleted. */
export const deletionWord = "DELETE";

/** The account's data in the brand backend. */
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
