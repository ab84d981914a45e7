import * as read from "@/utils/read";
import { DeviceRefusal } from "@/utils/services/device/callDevice";
import type { ConfigRpc } from "../frame/ConfigRpc";
import { cfgInt } from "../frame/values";
import { readRule, readSummary, ruleToJson, type Rule } from "./Rule";
import { readSources } from "./sources";

export const slotsOnPage = 20;
/** Until the device says how many it has. */
export const usualSlots = 250;

export const pageCount = (total: number) => Math.min(999, Math.ceil(total / slotsOnPage));

export type RuleCommand = "run" | "enable" | "disable" | "delete";

export const RuleApi = {
  /** Pages count from 0. `total` is undefined where the device doesn't say. */
  async page(rpc: ConfigRpc, page: number) {
    const reply = await rpc.getObject("ifttt", { offset: page * slotsOnPage, limit: slotsOnPage });
    const total = cfgInt(reply["total"]);
    return {
      rules: read.records(reply["rules"] ?? reply["rows"], readSummary),
      total: total > 0 ? total : undefined,
    };
  },

  /** The lowest of the whole device, or undefined when all are in use. Reads no further than it must. */
  async freeSlot(rpc: ConfigRpc, knownTotal: number) {
    const used = new Set<number>();
    let total = knownTotal;
    let slot = 1;
    for (let page = 0; page < pageCount(total) && slot > page * slotsOnPage; page++) {
      const reply = await RuleApi.page(rpc, page);
      total = reply.total ?? total;
      for (const { id } of reply.rules) used.add(id);
      while (used.has(slot)) slot++;
    }
    return slot <= total ? slot : undefined;
  },

  /** A run is never stored for an offline device: it would start the machine hours later. */
  command: (rpc: ConfigRpc, cmd: RuleCommand, slot: number) =>
    rpc.set("ifttt", { cmd, ids: [slot] }, { mayKeep: cmd !== "run" }),

  sources: async (rpc: ConfigRpc) => readSources(await rpc.getObject("ifttt_source")),

  async get(rpc: ConfigRpc, slot: number) {
    // For a free slot the reply has only a status, so one without a status must not count as a free slot.
    const reply = await rpc.call("getConfig", { section: "ifttt_rule", id: slot });
    if (reply["status"] !== "success") throw new DeviceRefusal(reply);
    return readRule(reply);
  },

  save: (rpc: ConfigRpc, slot: number, rule: Rule) => rpc.set("ifttt_rule", ruleToJson(slot, rule)),
};
