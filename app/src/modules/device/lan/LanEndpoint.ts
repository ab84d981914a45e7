import { isPrivateAddress } from "@/platform/net/localNetwork";
import * as read from "@/utils/read";

/** @public Where a device answers in its own network, and the token that it wants. */
export interface LanEndpoint {
  readonly ip: string;
  readonly host: string;
  readonly port: number;
  readonly token: string;
  /** Empty when it has none. */
  readonly name: string;
  /** When it was learned. */
  readonly at: number;
}

const plainName = /^[a-z\d][a-z\d_-]*$/i;

/** @public */
export const LanEndpoint = {
  /** From storage. Undefined without a token, or without an address to which that may be sent. */
  fromJson(value: unknown): LanEndpoint | undefined {
    const json = read.object(value);
    const port = read.whole(read.numeric(json["port"])) ?? 0;
    const endpoint = {
      ip: read.trimmed(json["ip"]) ?? "",
      host: read.trimmed(json["host"])?.replace(/\.local$/i, "") ?? "",
      port: port > 0 && port < 65_536 ? port : 80,
      token: read.asText(json["token"]) ?? "",
      name: read.text(json["name"]) ?? "",
      at: read.whole(json["at"]) ?? 0,
    };
    return endpoint.token && LanEndpoint.bases(endpoint).length > 0 ? endpoint : undefined;
  },

  /** From the device's attribute `ks_pair`. Also undefined while local access is off. */
  fromPairing(value: unknown, name: string, at: number): LanEndpoint | undefined {
    const pairing = read.object(read.json(value));
    return read.onOff(pairing["enabled"]) ? LanEndpoint.fromJson({ ...pairing, name, at }) : undefined;
  },

  /** The addresses to try, in this order. The token travels in the clear, so none leads out of the local network. */
  bases: ({ ip, host, port }: LanEndpoint): string[] =>
    [isPrivateAddress(ip) && ip, plainName.test(host) && `${host}.local`]
      .filter((address) => address !== false)
      .map((address) => `http://${address}:${port}`),
};
