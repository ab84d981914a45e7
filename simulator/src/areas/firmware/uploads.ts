import { setTimeout as pause } from "node:timers/promises";
import type { Context } from "hono";
import type { Ground } from "../../ground";
import { isRecord } from "../../json";
import type { Device } from "../device/device";
import type { Approval } from "./adminSessions";

/** How a device reacts to an update. */
export interface Condition {
  approval: Approval;
  /** Another update is running. */
  busy?: boolean;
  /** Why its updates are paused. An administrator at the device may still install. */
  paused?: string | undefined;
  /** It accepts the image, but restarts with its old firmware. */
  rollsBack?: boolean;
  /** The connection breaks, before or after the last byte of an upload. */
  cutOff?: "before" | "after" | undefined;
}

const PARTITION = 8 * 1024 * 1024;
/** In real time, because the sender has to notice that everything was sent. */
const LAST_WRITE = 600;

const infoOf = ({ attributes }: Device) => {
  const info = attributes.get("device_info")?.value;
  const { model = "", firmware = "" } = isRecord(info) ? info : {};
  return { board: String(model), fw: String(firmware) };
};

const versionIn = (image: Buffer) =>
  image.length >= 208 && image[0] === 0xe9 && image.readUInt32LE(32) === 0xabcd5432
    ? image.toString("utf8", 48, 80).split("\0")[0]
    : undefined;

/** A device's firmware, and the upload of a new one. */
export function uploads(
  { devices }: Ground,
  demandSession: (device: Device, request: Context) => void,
  conditionOf: (device: Device) => Condition,
) {
  const { server } = devices.network;
  const images = new WeakMap<Device, Buffer>();

  server.get("/api/status", (request) => {
    demandSession(request.env.device, request);
    return request.json(infoOf(request.env.device));
  });

  server.post("/ota/status", (request) => {
    demandSession(request.env.device, request);
    const { busy = false, paused } = conditionOf(request.env.device);
    return request.json({
      busy: Number(busy),
      ota: { lock: Number(paused !== undefined), lock_reason: paused ?? "" },
    });
  });

  server.post("/ota/upload", async (request) => {
    const { device, hangUp } = request.env;
    demandSession(device, request);
    const { busy, rollsBack, cutOff } = conditionOf(device);
    if (cutOff === "before") {
      hangUp();
      return request.body(null);
    }
    const image = Buffer.from(await request.req.arrayBuffer());
    const version = versionIn(image);
    if (busy) return request.json({ status: "error", msg: "An update is already running" }, 409);
    if (image.length > PARTITION) return request.json({ status: "error", msg: "Image too large" }, 413);
    if (!version) return request.json({ status: "error", msg: "Image validation failed" }, 400);
    if (cutOff === "after") {
      await pause(LAST_WRITE);
      hangUp();
    }
    images.set(device, image);
    device.install(rollsBack ? infoOf(device).fw : version);
    return request.json({ status: "success" });
  });

  /** The last image that it accepted. */
  return { imageOn: (device: Device) => images.get(device) };
}
