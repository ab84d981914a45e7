import type { JsonObject } from "@kestrin/client";
import { ConfigRpc } from "./ConfigRpc";

/** A controller that answers as told. `asked` holds the parameters of its calls as they travel. */
export function controllerAnswering(answer: (params: JsonObject) => unknown) {
  const asked: JsonObject[] = [];
  const handleTwoWayDeviceRPCRequest = async (_: string, { params }: { params: JsonObject }) => {
    asked.push(JSON.parse(JSON.stringify(params)) as JsonObject);
    return answer(params);
  };
  const client = { getDeviceService: () => ({ handleTwoWayDeviceRPCRequest }) };
  return { rpc: new ConfigRpc({ client } as never, "controller"), asked };
}
