import { isObject, type JsonObject } from "@kestrin/client";
import { settings } from "@/config/settings";
import * as read from "@/utils/read";
import * as strictly from "@/utils/readStrictly";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { serverNow } from "@/utils/serverTime";

export type CameraInfo = Readonly<ReturnType<typeof readCamera>>;

export type CamRecording = Readonly<ReturnType<typeof readRecording>>;

export type CamPicture = Readonly<ReturnType<typeof readPicture>>;

export const cameraKeys = {
  list: ["cameras", "list"],
  live: (id: string, attempt: number) => ["cameras", "live", id, attempt],
  recordings: (id: string) => ["cameras", "recordings", id],
  pictures: (id: string) => ["cameras", "pictures", id],
  forAlarm: (alarmId: string) => ["cameras", "alarm", alarmId],
} as const;

const readCamera = ({ id, name, record, enabled, lastError, stream }: JsonObject) => ({
  id: read.asText(id) ?? "",
  name: read.asText(name) ?? "",
  record: record === true,
  enabled: enabled !== false,
  /** In the server's words. */
  lastError: strictly.text(lastError),
  /** Live while the relay is running. */
  stream: isObject(stream) ? { live: stream["live"] === true } : undefined,
});

const readRecording = ({ start, duration, url }: JsonObject) => ({
  start: read.time(start) ?? serverNow(),
  /** In seconds. */
  duration: strictly.decimal(duration) ?? 0,
  url: read.asText(url) ?? "",
});

const readPicture = ({ at, url, description, alarmId, camera }: JsonObject) => ({
  at: read.time(at) ?? serverNow(),
  url: read.asText(url) ?? "",
  description: strictly.text(description),
  /** The alarm at which it was taken. */
  alarmId: strictly.text(alarmId),
  /** The camera's name. */
  camera: strictly.text(camera),
});

export const CamerasApi = {
  /** The address of a video or a picture. It needs no token: the address itself grants access. */
  url: (address: string) => (address.startsWith("http") ? address : settings.brandUrl + address),

  /** `video` says whether the server has live video set up. */
  async list(backend: KestrinBackend) {
    const reply = await backend.get("/api/cameras");
    return {
      cameras: read.objectsIn(reply, "cameras").map(readCamera),
      video: read.object(reply)["video"] === true,
    };
  },

  /** Starts the relay, and gives the address of its HLS playlist. */
  async watch(backend: KestrinBackend, id: string): Promise<string> {
    const live = read.text(read.object(await backend.get(path`/api/cameras/${id}/watch`))["live"]);
    if (!live) throw new TypeError("The reply names no stream");
    return CamerasApi.url(live);
  },

  recordings: async (backend: KestrinBackend, id: string) =>
    read.objectsIn(await backend.get(path`/api/cameras/${id}/recordings`), "recordings").map(readRecording),

  pictures: async (backend: KestrinBackend, id: string) =>
    read.objectsIn(await backend.get(path`/api/cameras/${id}/pictures`), "pictures").map(readPicture),

  /** Fails where the camera gave none. */
  async takePicture(backend: KestrinBackend, id: string) {
    const reply = await backend.post(path`/api/cameras/${id}/pictures`, undefined, "free");
    if (reply !== undefined && !isObject(read.object(reply)["picture"]))
      throw new TypeError("The reply holds no picture");
  },

  forAlarm: async (backend: KestrinBackend, alarmId: string) =>
    read.objectsIn(await backend.get(path`/api/cameras/alarm/${alarmId}`), "pictures").map(readPicture),
};
