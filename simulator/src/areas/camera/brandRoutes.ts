/*
 * Serves the company's cameras to users of the brand backend: lists, live video, recordings and
 * pictures. Routes under `/api/cameras` find a camera among those that the caller shares, and
 * answer with addresses under `/media`, which the routes on `http` then serve. Watching links the
 * two: it stores a ticket in `streams`, and the media route looks that ticket up for each playlist
 * and segment. The state of the cameras lives in `createCameras`, so a change through the controls
 * shows in the next answer of either kind.
 */
import type { Context } from "hono";
import { bodyOf, BrandRefusal, notFound } from "../../area";
import type { Ground } from "../../ground";
import { toText } from "../../json";
import type { Alarms } from "../alarm/alarms";
import { HOUR } from "../device/signals";
import { type BrandCamera, createCameras, type Picture } from "./cameras";
import { clipFile, livePiece, livePlaylist, sendVideo } from "./relay";

const iso = (time: number) => new Date(time).toISOString();
/**
 * An empty `lastError` counts as no error, just like a missing one.
 */
const works = ({ enabled, lastError }: BrandCamera) => enabled && !lastError;

const pictureJson = ({ id, at, camera, description, alarmId, byName }: Picture) => ({
  id,
  at: iso(at),
  url: `/media/pictures/${id}`,
  camera: camera.name,
  description,
  alarmId,
  byName,
});

/**
 * Cameras at the brand backend. Paths under `/media` need no token: the address itself is the permission. `POST
 * /simulator/cameras` takes `{video}` for the whole server, and `{name, lastError}` to break or repair a camera.
 */
export function brandCamerasArea(world: Ground & { alarms: Alarms }) {
  const { alarms, brand, caller, clock, controls, http, people, random } = world;
  const cameras = createCameras(world);
  // From the ticket in a live address to its camera and the real time at which watching began. A
  // ticket stays here while its camera is broken, so the same address works again after the
  // repair.
  const streams = new Map<string, { camera: BrandCamera; startedAt: number }>();

  const own = (request: Context) => {
    const account = caller(request);
    return cameras.all.filter((camera) => people.share(account, camera));
  };
  // Searches only the caller's own cameras, so somebody else's camera gives the same 404 as an
  // unknown id.
  const asked = (request: Context) => {
    const camera = own(request).find(({ id }) => id === request.req.param("id"));
    if (!camera) throw notFound("There is no such camera");
    return camera;
  };
  // For requests that need a picture from the camera now. Being switched off takes precedence: a
  // disabled camera that also has an error is refused with "camera_off".
  const working = (request: Context) => {
    const camera = asked(request);
    if (!works(camera)) throw new BrandRefusal(409, camera.enabled ? "camera_unreachable" : "camera_off");
    return camera;
  };

  const cameraJson = (camera: BrandCamera) => {
    const { id, name, record, enabled, lastError = null, liveSince } = camera;
    // `liveSince` outlasts a failure, so a repaired camera is live again since its former time.
    const isLive = cameras.video && works(camera) && liveSince !== undefined;
    return {
      id,
      name,
      record,
      enabled,
      lastError,
      stream: isLive ? { live: true, since: iso(liveSince) } : null,
    };
  };

  brand.get("/api/cameras", (request) =>
    request.json({ cameras: own(request).map(cameraJson), video: cameras.video }),
  );

  brand.get("/api/cameras/:id/watch", (request) => {
    const camera = working(request);
    if (!cameras.video) throw new BrandRefusal(409, "no_video");
    // Only the first viewer starts the relay; later ones leave its time as it is.
    camera.liveSince ??= clock.now();
    const ticket = random.uuid();
    // Real time, because `livePlaylist` subtracts it from `Date.now()`. The simulator's clock may
    // jump, and would give wrong segment numbers.
    streams.set(ticket, { camera, startedAt: Date.now() });
    return request.json({ live: `/media/live/${ticket}/index.m3u8` });
  });

  brand.get("/api/cameras/:id/recordings", (request) => {
    const camera = asked(request);
    const lastHour = Math.floor(clock.now() / HOUR) - 1;
    // How many hours before the last full one each recording lies. A camera that doesn't record,
    // or doesn't work, has none.
    const hours = camera.record && works(camera) ? [0, 1, 3, 4, 7, 9, 22, 25, 26, 31, 47, 50] : [];
    const recordings = hours.map((ago) => {
      // Derived from the hour's number alone, so repeated requests give the same list. Hour 1000
      // has the remainder 4, so its recording starts 20 minutes past; the latest possible start is
      // at 55 minutes.
      const start = (lastHour - ago) * HOUR + ((lastHour - ago) % 12) * 5 * 60_000;
      return { start: iso(start), duration: 12, url: `/media/recordings/${camera.id}-${start}.mp4` };
    });
    return request.json({ recordings });
  });

  const picturesJson = (isWanted: (picture: Picture) => boolean) => ({
    pictures: cameras.pictures.filter(isWanted).map(pictureJson),
  });
  brand.get("/api/cameras/:id/pictures", (request) => {
    // Compared by identity below, which works because pictures hold the same camera objects as the
    // list.
    const wanted = asked(request);
    return request.json(picturesJson(({ camera }) => camera === wanted));
  });
  brand.get("/api/cameras/alarm/:id", (request) => {
    const { id } = alarms.get(caller(request), request.req.param("id"));
    return request.json(picturesJson(({ alarmId }) => alarmId === id));
  });
  brand.post("/api/cameras/:id/pictures", (request) => {
    const taken = { camera: working(request), at: clock.now(), byName: people.nameOf(caller(request)) };
    return request.json({ picture: pictureJson(cameras.keep(taken)) }, 201);
  });

  // Registered before the brand backend's own routes, which all require a session.
  http.get("/brand/media/live/:ticket/:file", async (request) => {
    const { ticket, file } = request.req.param();
    const stream = streams.get(ticket);
    // Checked at each request and not only at the start, so breaking a camera also ends the
    // streams that are already being watched.
    if (!stream || !works(stream.camera)) throw notFound("The stream has ended");
    if (file === "index.m3u8")
      return request.body(livePlaylist(stream.startedAt), 200, {
        "content-type": "application/vnd.apple.mpegurl",
        "cache-control": "no-store",
      });
    if (file === "start.mp4") return sendVideo(request, await clipFile("yard.mp4"));
    // Nine digits at most keep the timestamp in `livePiece` exact: 999999999 × 3 × 10240 is about
    // 3.1e13, far below the largest exact integer.
    if (!/^\d{1,9}\.m4s$/.test(file)) throw notFound("There is no such piece");
    return sendVideo(request, await livePiece(Number.parseInt(file, 10)));
  });

  http.get("/brand/media/recordings/:file", async (request) =>
    sendVideo(request, await clipFile("recording.mp4")),
  );

  http.get("/brand/media/pictures/:id", async (request) => {
    const picture = cameras.pictures.find(({ id }) => id === request.req.param("id"));
    if (!picture) throw notFound("There is no such picture");
    const { yardPicture } = await import("./yard");
    const caption = `${picture.camera.name.toUpperCase()} · ${iso(picture.at).slice(0, 19).replace("T", " ")}`;
    // The forklift's place follows from the picture's time, so a picture looks the same at each
    // request. A remainder of 20500 gives 0.5, the middle; the range from 0.2 to 0.8 keeps it in
    // view.
    const jpeg = yardPicture(0.2 + (0.6 * (picture.at % 41_000)) / 41_000, caption);
    return request.body(jpeg, 200, { "content-type": "image/jpeg" });
  });

  controls.post("/cameras", async (request) => {
    const { video, name, lastError } = await bodyOf(request);
    if (typeof video === "boolean") cameras.video = video;
    // Leaving `lastError` out, or sending an empty one, repairs the camera. An unknown name ends
    // in a 404 from `named`.
    if (name !== undefined) cameras.named(toText(name)).lastError = lastError ? toText(lastError) : undefined;
    return request.json({ cameras: cameras.all.map(cameraJson), video: cameras.video });
  });

  return { cameras };
}
