import * as read from "@/utils/read";
import type { KestrinBackend } from "./KestrinBackend";

/** Two-step sign-in of the signed-in account. */
export type MySecurity = Readonly<ReturnType<typeof readMySecurity>>;

const readMySecurity = (json: unknown) => {
  const reply = read.objectOrFail(json);
  return {
    /** What may be set up: "TOTP", an authenticator app, and "BACKUP_CODE". */
    available: read.texts(read.listIn(reply, "available")),
    enabled: reply["enabled"] === true,
    /** The company wants it of everyone. */
    required: reply["required"] === true,
    /** What is set up; undefined if the backend doesn't say. */
    methods: Array.isArray(reply["methods"]) ? read.texts(reply["methods"]) : undefined,
  };
};

export const fetchMySecurity = async (backend: Pick<KestrinBackend, "get">): Promise<MySecurity> =>
  readMySecurity(await backend.get("/api/security/me"));
