import * as read from "@/utils/read";
import type { KestrinBackend } from "./KestrinBackend";

/** Two-step sign-in of the signed-in account. */
export interface MySecurity {
  /** What may be set up: "TOTP", an authenticator app, and "BACKUP_CODE". */
  readonly available: readonly string[];
  readonly enabled: boolean;
  /** The company wants it of everyone. */
  readonly required: boolean;
  /** What is set up; unknown when the backend doesn't say. */
  readonly methods: readonly string[] | undefined;
}

const readMySecurity = (json: unknown): MySecurity => {
  const reply = read.objectOrFail(json);
  return {
    available: read.texts(read.listIn(reply, "available")),
    enabled: reply["enabled"] === true,
    required: reply["required"] === true,
    methods: Array.isArray(reply["methods"]) ? read.texts(reply["methods"]) : undefined,
  };
};

export const fetchMySecurity = async (backend: Pick<KestrinBackend, "get">): Promise<MySecurity> =>
  readMySecurity(await backend.get("/api/security/me"));
