import type { IncomingMessage, ServerResponse } from "node:http";
import type { WebSocket } from "ws";
import { isRecord } from "./json";

/** A fault for requests whose path begins with `path`, until it has happened `times` times. */
export interface RequestTrouble {
  /** "/" by default, which matches every request. */
  path?: string;
  method?: string;
  times?: number;
  /** Milliseconds before the answer, or before any other fault of this request. */
  delay?: number;
  /** Answers with this status, in the server's error form, in place of the real answer. */
  status?: number;
  errorCode?: number;
  message?: string;
  /** Replaces the error form, as for a refusal of the brand backend. */
  body?: unknown;
  /** Answers with an HTML page: like a public network that requires a sign-in, or with a `status` like a proxy. */
  html?: boolean;
  /** The `Retry-After` of the answer, in seconds. */
  retryAfter?: number;
  /** Breaks the connection off without an answer. */
  drop?: boolean;
}

/** "silent" sends nothing, "repeated" each frame twice, "half" the first half of each. */
export type FrameTrouble = "silent" | "repeated" | "half";

/** Fields that contain names given by people. */
const IS_NAME = /name|title|label|subject|summary|description|^text$|^room$|^site$/i;

const HTML_PAGE = "<!doctype html><title>Welcome</title><p>Sign in to use this network.</p>";

export const isControl = ({ url = "" }: IncomingMessage) => url.startsWith("/simulator/");

export type Trouble = ReturnType<typeof createTrouble>;

export function createTrouble() {
  let troubles: RequestTrouble[] = [];
  let frames: FrameTrouble | undefined;
  let hasNullLists = false;
  let nameEnd = "";
  let isCloudDown = false;
  const silentDevices = new Set<string>();
  const sockets = new Set<WebSocket>();

  const withNullLists = (json: string) =>
    JSON.stringify(
      JSON.parse(json, (name, value) =>
        name !== "" && Array.isArray(value) && value.length === 0 ? null : value,
      ),
    );

  const renamed = (name: unknown): unknown => {
    if (isRecord(name) && typeof name.value === "string") return { ...name, value: renamed(name.value) };
    return typeof name === "string" && /^(?!https?:|[{[])./.test(name) ? name + nameEnd : name;
  };
  const withNewNames = (json: string) =>
    JSON.stringify(JSON.parse(json, (name, value) => (IS_NAME.test(name) ? renamed(value) : value)));

  const refuse = (response: ServerResponse, trouble: RequestTrouble, status: number) => {
    response.writeHead(status, { "content-type": "application/json" });
    const { errorCode = 2, message = "Something went wrong", body } = trouble;
    const timestamp = new Date().toISOString();
    response.end(JSON.stringify(body ?? { status, message, errorCode, timestamp }));
  };

  const disturb = (trouble: RequestTrouble, response: ServerResponse, answer: () => void) => {
    if (trouble.retryAfter) response.setHeader("retry-after", trouble.retryAfter);
    if (trouble.drop) response.destroy();
    else if (trouble.html)
      response.writeHead(trouble.status ?? 200, { "content-type": "text/html" }).end(HTML_PAGE);
    else if (trouble.status) refuse(response, trouble, trouble.status);
    else answer();
  };

  const dropSockets = () => {
    for (const socket of sockets) socket.terminate();
  };

  return {
    requests(trouble: RequestTrouble) {
      troubles.push({ ...trouble });
    },
    /** Sets the fault for every frame that the server sends from now on. */
    frames(trouble: FrameTrouble | undefined) {
      frames = trouble;
    },
    /** The servers write null for every empty list, in replies and in frames, as many servers do. */
    nullLists(areNull = true) {
      hasNullLists = areNull;
    },
    /** Imitates colleagues who rename everything: from now on, all names in replies have this suffix. */
    rename: (end: string) => void (nameEnd = end),
    /** A reply with the current faults applied. */
    async written(reply: Response) {
      if (!(hasNullLists || nameEnd) || !reply.headers.get("content-type")?.includes("json")) return reply;
      const json = await reply.text();
      return new Response(hasNullLists ? withNullLists(json) : withNewNames(json), reply);
    },
    /** Breaks every open websocket off, as a lost network does. */
    dropSockets,
    /**
     * Takes the platform, the brand backend and the websocket offline, or online again. Devices still answer locally.
     */
    cloudDown(isDown = true) {
      isCloudDown = isDown;
      if (isDown) dropSockets();
    },
    isCloudDown: () => isCloudDown,
    silenceDevice: (deviceId: string) => void silentDevices.add(deviceId),
    wakeDevice: (deviceId: string) => void silentDevices.delete(deviceId),
    deviceAnswers: (deviceId: string) => !silentDevices.has(deviceId),
    clear() {
      troubles = [];
      frames = undefined;
      hasNullLists = false;
      nameEnd = "";
      isCloudDown = false;
      silentDevices.clear();
    },

    /** Lets a request through, or applies a fault to it. Requests that control the simulator always pass. */
    pass(request: IncomingMessage, response: ServerResponse, answer: () => void) {
      const trouble = isControl(request)
        ? undefined
        : troubles.find(
            ({ path = "/", method = request.method }) =>
              request.url?.startsWith(path) && request.method === method,
          );
      if (!trouble) {
        answer();
        return;
      }
      if (trouble.times !== undefined && --trouble.times <= 0)
        troubles = troubles.filter((other) => other !== trouble);
      if (trouble.delay) setTimeout(disturb, trouble.delay, trouble, response, answer);
      else disturb(trouble, response, answer);
    },
    watch(socket: WebSocket) {
      sockets.add(socket);
      socket.on("close", () => sockets.delete(socket));
      const send = socket.send.bind(socket) as (frame: unknown, ...rest: unknown[]) => void;
      socket.send = (frame: unknown, ...rest: unknown[]) => {
        if (frames === "silent") return;
        const text = hasNullLists ? withNullLists(String(frame)) : String(frame);
        send(frames === "half" ? text.slice(0, text.length / 2) : text, ...rest);
        if (frames === "repeated") send(text);
      };
    },
  };
}
