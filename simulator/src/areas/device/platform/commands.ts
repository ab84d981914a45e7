/*
 * Takes remote calls over HTTP and passes them to the device that `asked` finds. A persistent call
 * is left with the device until it connects or the call expires, and the caller gets an id at
 * once. Any other call starts immediately, and the way decides how much of its outcome the caller
 * waits for.
 */
import type { Context } from "hono";
import { badRequest, bodyOf, type Simulator } from "../../../area";
import type { Device } from "../device";
import { isRecord } from "../../../json";

const USUAL_TIMEOUT = 10_000;

/** Remote calls to devices: two-way ones wait for the device's reply, one-way ones only until it is connected. */
export function commandRoutes(
  { clock, random, http, caller }: Simulator,
  asked: (request: Context) => Device,
) {
  const read = async (request: Context) => {
    const { method, params, timeout, persistent, expirationTime } = await bodyOf(request);
    if (typeof method !== "string" || !method) throw badRequest("Missing method");
    // Params that aren't a record are wrapped: `true` becomes `{ value: true }`. A timeout of 0 or
    // no number falls back to the usual one.
    return {
      method,
      params: isRecord(params) ? params : { value: params },
      timeout: Number(timeout) || USUAL_TIMEOUT,
      keepUntil: persistent ? Number(expirationTime) || clock.now() + USUAL_TIMEOUT : undefined,
    };
  };

  for (const way of ["twoway", "oneway"])
    http.post(`/api/plugins/rpc/${way}/:id`, async (request) => {
      const device = asked(request);
      const { method, params, timeout, keepUntil } = await read(request);
      if (keepUntil !== undefined) {
        device.callWhenConnected(method, params, keepUntil, caller(request));
        return request.json({ rpcId: random.uuid() });
      }
      const reply = device.call(method, params, timeout, caller(request));
      if (way === "twoway") return request.json((await reply) ?? null);
      // If the device is inactive, waiting lets a failed call reach the caller as an error.
      if (!device.active) await reply;
      // The reply of a one-way call is ignored.
      reply.catch(() => undefined);
      return request.body(null);
    });
}
