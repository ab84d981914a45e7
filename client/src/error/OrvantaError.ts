import { isTimeout } from "../http/inTime";
import { integer, optional, record, text } from "../model/read";

/** The server's numbers for what went wrong. */
const errorCodes = {
  general: 2,
  authentication: 10,
  jwtTokenExpired: 11,
  tenantTrialExpired: 12,
  credentialsExpired: 15,
  permissionDenied: 20,
  invalidArguments: 30,
  badRequestParams: 31,
  itemNotFound: 32,
  tooManyRequests: 33,
  tooManyUpdates: 34,
  versionConflict: 35,
  subscriptionViolation: 36,
  passwordViolation: 45,
  database: 46,
} as const;

export type OrvantaErrorCode = keyof typeof errorCodes;

const codeOfNumber = new Map<number, OrvantaErrorCode>(
  Object.entries(errorCodes).map(([code, number]) => [number, code as OrvantaErrorCode]),
);

const codeOfStatus: Readonly<Record<number, OrvantaErrorCode>> = {
  400: "badRequestParams",
  401: "authentication",
  403: "permissionDenied",
  404: "itemNotFound",
  429: "tooManyRequests",
};

interface Details {
  readonly errorCode?: OrvantaErrorCode;
  readonly status?: number;
  readonly replyStatus?: number;
  readonly isFromPlatform?: boolean;
  readonly retryAfter?: number | undefined;
  readonly cause?: unknown;
}

/** Any failure between the app and the platform. An empty message means that there is nothing to show. */
export class OrvantaError extends Error {
  override name = "OrvantaError";
  readonly errorCode: OrvantaErrorCode | undefined;
  /** The status that the server's error object names, or else that of the reply. */
  readonly status: number | undefined;
  /** The status of the HTTP reply itself; absent when there was none. */
  readonly replyStatus: number | undefined;
  /** The reply carried one of the server's own codes, which the page of a proxy doesn't. */
  readonly isFromPlatform: boolean;
  /** How many milliseconds the server wants to be left alone. */
  readonly retryAfter: number | undefined;

  constructor(message: string, details: Details = {}) {
    const { errorCode, status, replyStatus, isFromPlatform = false } = details;
    super(message, { cause: details.cause });
    this.retryAfter = details.retryAfter;
    this.status = status;
    this.replyStatus = replyStatus;
    this.isFromPlatform = isFromPlatform;
    this.errorCode = errorCode ?? (status === undefined ? undefined : (codeOfStatus[status] ?? "general"));
  }
}

/** This client doesn't support the server's edition or version. */
export class UnsupportedVersionError extends OrvantaError {
  constructor(version: string) {
    super(`Unsupported Orvanta platform version: ${version}`);
  }
}

export const unauthorized = () => new OrvantaError("Unauthorized!");

/** The error that the server would return for an expired token, without asking it. */
export const sessionExpired = () =>
  new OrvantaError("Session expired!", { errorCode: "jwtTokenExpired", replyStatus: 401 });

export const toOrvantaError = (failure: unknown): OrvantaError =>
  failure instanceof OrvantaError
    ? failure
    : new OrvantaError(
        isTimeout(failure)
          ? "Unable to connect"
          : failure instanceof Error
            ? failure.message
            : String(failure),
        { errorCode: "general", cause: failure },
      );

const readErrorBody = record({
  message: optional(text),
  status: optional(integer),
  errorCode: optional(integer),
  error: optional(text),
  path: optional(text),
});

const messageOf = ({ message, error, path }: ReturnType<typeof readErrorBody>) => {
  if (message !== undefined) return message;
  if (error === undefined) return "Unknown error";
  return path === undefined ? error : `Path '${path}': ${error}`;
};

/** The `Retry-After` of a reply, in milliseconds. The header holds seconds or a date. */
export const retryAfter = ({ headers }: Pick<Response, "headers">): number | undefined => {
  const wish = headers.get("Retry-After") ?? "";
  const wait = /^\d+$/.test(wish) ? Number(wish) * 1000 : Date.parse(wish) - Date.now();
  return wait > 0 ? wait : undefined;
};

/** A proxy or a public network has answered with a page in the server's place. */
export const isPage = ({ headers }: Pick<Response, "headers">): boolean =>
  headers.get("Content-Type")?.startsWith("text/html") ?? false;

/**
 * The error in a failed reply: its error object, or its status line if the body is empty. Any other text isn't the
 * platform's own: its status says nothing about the request or the user, so the error has none.
 */
export const errorOfReply = (reply: Pick<Response, "status" | "statusText" | "headers">, body: string) => {
  const wait = { retryAfter: retryAfter(reply) };
  const told = { ...wait, replyStatus: reply.status };
  try {
    const refusal = readErrorBody(JSON.parse(body));
    return new OrvantaError(messageOf(refusal), {
      ...told,
      status: refusal.status,
      errorCode:
        refusal.errorCode === undefined ? undefined : (codeOfNumber.get(refusal.errorCode) ?? "general"),
      isFromPlatform: refusal.errorCode !== undefined,
    });
  } catch {
    const isEmpty = body.trim() === "";
    return new OrvantaError(
      `${reply.status}: ${reply.statusText || "Unknown"}`,
      isEmpty ? { ...told, status: reply.status } : { ...wait, errorCode: "general" },
    );
  }
};
