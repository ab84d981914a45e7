import { readFile } from "node:fs/promises";
import { setTimeout as pause } from "node:timers/promises";
import { badRequest, bodyOf, notFound, type Simulator } from "../../area";

const CONDITIONS = ["working", "stalled", "ended", "missing"] as const;

export interface Camera {
  /** "stalled" accepts requests and sends nothing, "ended" closes its streams, "missing" answers with 404. */
  condition: (typeof CONDITIONS)[number];
  /** How many streams are open. */
  viewers: number;
}

const FRAME_TIME = 50;
const FRAMES = 120;
/** Cached, because the frames are the same in every simulator, and take long to render. */
const film: Uint8Array[] = [];

const frameOf = async (count: number) => {
  const { yardPicture } = await import("./yard");
  const number = count % FRAMES;
  return (film[number] ??= yardPicture(number / FRAMES, "YARD 1"));
};

const PAGE = `<!doctype html><html lang="en"><title>Yard camera</title>
  <body style="margin:0;background:#000"><img src="snapshot.jpg" alt="The yard" style="display:block;width:100vw;height:100vh;object-fit:contain">
  <script>setInterval(() => (document.images[0].src = "snapshot.jpg?at=" + Date.now()), 2000)</script></html>`;

/**
 * The camera over the loading yard, under `/camera`: `snapshot.jpg`, `stream.mjpg`, `clip/yard.m3u8` and `page`.
 * Under `/camera/locked` the first two want the user "guard" with the password "p@ss word".
 * `POST /simulator/camera {condition}` makes it misbehave.
 */
export function cameraArea({ http, controls, clock }: Simulator) {
  const camera: Camera = { condition: "working", viewers: 0 };

  // A camera uses real time: a test that skips a week doesn't get a week of pictures.
  const whileStalled = async (signal: AbortSignal) => {
    while (camera.condition === "stalled" && !signal.aborted) await pause(FRAME_TIME);
  };

  /** In chunks that care for no boundary: one ends in the middle of each marker. */
  async function* stream(signal: AbortSignal) {
    camera.viewers++;
    try {
      for (let count = FRAMES / 4; camera.condition !== "ended" && !signal.aborted; count++) {
        const due = pause(FRAME_TIME);
        const frame = await frameOf(count);
        yield Buffer.from(
          `\r\n--frame\r\ncontent-type: image/jpeg\r\ncontent-length: ${frame.length}\r\n\r\n`,
        );
        const cuts = [0, 1, 2 + ((count * 977) % 4000), frame.length - 1];
        for (const [place, from] of cuts.entries()) yield frame.subarray(from, cuts[place + 1]);
        await due;
        await whileStalled(signal);
      }
    } finally {
      camera.viewers--;
    }
  }

  http.use("/camera/*", async (request, next) => {
    await whileStalled(request.req.raw.signal);
    if (camera.condition === "missing") throw notFound("There is no such camera");
    const isLetIn = request.req.header("authorization") === `Basic ${btoa("guard:p@ss word")}`;
    return request.req.path.includes("/locked/") && !isLetIn ? request.text("Who is there?", 401) : next();
  });
  for (const base of ["/camera", "/camera/locked"]) {
    http.get(`${base}/snapshot.jpg`, async (request) => {
      const { yardPicture } = await import("./yard");
      const time = new Date(clock.now()).toISOString().slice(0, 19).replace("T", " ");
      const picture = yardPicture(0.15 + (0.7 * (clock.now() % 40_000)) / 40_000, `YARD 1 · ${time}`);
      return request.body(picture, 200, { "content-type": "image/jpeg", "cache-control": "no-store" });
    });
    http.get(`${base}/stream.mjpg`, (request) =>
      request.body(ReadableStream.from(stream(request.req.raw.signal)), 200, {
        "content-type": "multipart/x-mixed-replace; boundary=frame",
        "cache-control": "no-store",
      }),
    );
  }
  http.get("/camera/clip/:file", async (request) => {
    const file = request.req.param("file");
    if (!/^yard(\.m3u8|\.mp4|-[01]\.m4s)$/.test(file)) throw notFound("There is no such clip");
    const type = file.endsWith(".m3u8") ? "application/vnd.apple.mpegurl" : "video/mp4";
    const bytes = new Uint8Array(await readFile(new URL(`clip/${file}`, import.meta.url)));
    return request.body(bytes, 200, { "content-type": type });
  });
  http.get("/camera/page", (request) => request.html(PAGE));

  controls.post("/camera", async (request) => {
    const { condition } = await bodyOf(request);
    const known = CONDITIONS.find((one) => one === condition);
    if (!known) throw badRequest(`A condition is one of ${CONDITIONS.join(", ")}`);
    camera.condition = known;
    return request.json(camera);
  });
  return { camera };
}
