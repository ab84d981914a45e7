import { errorOfReply, isPage, OrvantaError } from "../error/OrvantaError";
import type { RequestOptions } from "./request";

/** The part of `fetch` that the client uses. The app puts the phone's own HTTP here. */
export type Fetch = (url: string, init: RequestInit) => Promise<Response>;

export interface HttpRequest extends RequestOptions {
  readonly method: "GET" | "POST" | "PUT" | "DELETE";
  /** Begins with "/" and stays on the server that it is sent to. */
  readonly path: string;
}

const queryText = (query: NonNullable<RequestOptions["query"]>) =>
  Object.entries(query)
    .map(([key, value]) => encodeURIComponent(key) + (value === null ? "" : `=${encodeURIComponent(value)}`))
    .join("&");

const urlOf = (serverAddress: string, { path, query }: HttpRequest) =>
  serverAddress.replace(/\/+$/, "") + path + (query ? `?${queryText(query)}` : "");

const decode = (body: string, type: string, { beforeDecoding }: HttpRequest): unknown => {
  if (type.startsWith("text/plain")) return body;
  try {
    return JSON.parse(beforeDecoding?.(body) ?? body);
  } catch (cause) {
    // A reply that was cut off, or the page of a proxy or a public network. Neither must count as a success.
    throw new OrvantaError("The server's reply can't be read", { errorCode: "general", cause });
  }
};

/** One exchange with a server, and nothing around it: no token, no retry, no callback. */
export const send = async (fetch: Fetch, serverAddress: string, request: HttpRequest): Promise<unknown> => {
  const url = urlOf(serverAddress, request);
  const init: RequestInit = {
    method: request.method,
    headers: { "Content-Type": "application/json", ...request.headers },
    // A redirect could carry passwords and tokens to another server.
    redirect: "manual",
    signal: request.config?.signal ?? null,
    body: JSON.stringify(request.body),
  };
  const reply = await overNetwork(fetch(url, init));
  // A browser's own fetch hides all of a redirect, even its status.
  if (reply.type === "opaqueredirect")
    throw new OrvantaError("The server redirects to another address", { errorCode: "general" });
  const isAnswer = reply.ok && !isPage(reply);
  if (isAnswer && request.asStream) return reply.body ?? undefined;
  const body = await overNetwork(reply.text());
  if (!isAnswer) throw errorOfReply(reply, body);
  if (body === "") return undefined;
  return request.asText ? body : decode(body, reply.headers.get("Content-Type") ?? "", request);
};

const overNetwork = async <T>(step: Promise<T>): Promise<T> => {
  try {
    return await step;
  } catch (cause) {
    throw new OrvantaError("Unable to connect", { errorCode: "general", cause });
  }
};
