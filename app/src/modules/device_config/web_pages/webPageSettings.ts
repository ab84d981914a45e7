import type { ConfigRpc } from "../frame/ConfigRpc";
import { cfgOn, cfgStr } from "../frame/values";

export interface WebPages {
  /** By file name, also those that the app doesn't know. No list: a page hidden and shown again has changed nothing. */
  readonly shown: Readonly<Record<string, true>>;
  /** Any other build shows every page. */
  readonly isProduction: boolean;
}

export const theseShown = (names: readonly string[]): WebPages["shown"] =>
  Object.fromEntries(names.map((name) => [name, true]));

export const webPageSettings = {
  async read(this: void, rpc: ConfigRpc): Promise<WebPages> {
    const reply = await rpc.getObject("page_acl");
    const names = cfgStr(reply["page_acl"])
      .split(",")
      .map((name) => name.trim());
    return { shown: theseShown(names.filter(Boolean)), isProduction: cfgOn(reply["prod"]) };
  },

  write: (rpc: ConfigRpc, { shown }: WebPages) =>
    rpc.set("page_acl", { page_acl: Object.keys(shown).join(",") }),
};
