import type { JsonObject } from "@kestrin/client";
import { ConfigRpc } from "./frame/ConfigRpc";

/** A controller whose replies come from `answer`. `asked` has the parameters of its calls, as sent. */
export function controllerAnswering(answer: (params: JsonObject) => unknown) {
  const asked: JsonObject[] = [];
  const handleTwoWayDeviceRPCRequest = async (_: string, { params }: { params: JsonObject }) => {
    asked.push(JSON.parse(JSON.stringify(params)) as JsonObject);
    return answer(params);
  };
  const client = { getDeviceService: () => ({ handleTwoWayDeviceRPCRequest }) };
  return { client, rpc: new ConfigRpc({ client } as never, "controller"), asked };
}

/**
 * A controller with these settings, which refuses the calls that `refuses` picks. `sent` has every call except reads.
 */
export function holding(settings: unknown, refuses?: (call: JsonObject) => boolean) {
  const sent: JsonObject[] = [];
  const { rpc } = controllerAnswering((params) => {
    if ("section" in params && !("data" in params)) return settings;
    const call = JSON.parse(JSON.stringify(params)) as JsonObject;
    sent.push(call);
    return refuses?.(call) ? { status: "error" } : { status: null };
  });
  return { rpc, sent };
}
