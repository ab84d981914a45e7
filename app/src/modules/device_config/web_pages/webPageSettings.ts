import type { ConfigRpc } from "../frame/ConfigRpc";
import { cfgOn, cfgStr } from "../frame/values";

export interface WebPages {
  /** File names, also those that the app doesn't know. */
  readonly shown: readonly string[];
  /** Any other build shows every page. */
  readonly isProduction: boolean;
}

export const webPageSettings = {
  async read(this: void, rpc: ConfigRpc): Promise<WebPages> {
    const reply = await rpc.getObject("page_acl");
    const names = cfgStr(reply["page_acl"])
      .split(",")
      .map((name) => name.trim());
    return { shown: [...new Set(names.filter(Boolean))], isProduction: cfgOn(reply["prod"]) };
  },

  write: (rpc: ConfigRpc, { shown }: WebPages) => rpc.set("page_acl", { page_acl: shown.join(",") }),
};
