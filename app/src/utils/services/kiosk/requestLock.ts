import type { ChildLock } from "./childLock";
import { HeldBack } from "./HeldBack";

/** Of the platform or of the brand backend, on its way there. */
interface Request {
  readonly method: string;
  readonly path: string;
  readonly body?: unknown;
}

/** What is gone for good, what gives others access that outlasts whoever stands there, and settings. */
const lasting = [
  /^DELETE /,
  // Whatever is changed stays so. The user's own settings hold what the app notes by itself, such as the last dashboard.
  /^(?:PUT|PATCH) \/api\/(?!user\/settings|notifications?\/)/,
  // With a customer of the platform, or with everybody.
  /^POST \/api\/customer\//,
  /^POST \/api\/homes\/[^/]+\/invite$/,
  /^POST \/api\/audit\/revert$/,
  // The device's own page has all of its settings.
  /^POST \/api\/devices\/[^/]+\/remote$/,
  // Mailed again and again, to whoever is named.
  /^POST \/api\/reports$/,
  // What goes on by itself for good, and what a button on the wall does. To run one is free.
  /^POST \/api\/(?:automations|scenes)(?:\/(?!geofence$)[^/]+|\/[^/]+\/enabled)?$/,
  /^POST \/api\/templates\//,
  // New ones, which stay after whoever made them has left.
  /^POST \/api\/(?:maintenance\/plans|fleet\/[^/]+|homes|rooms|groups)$/,
];

/** A device deletes and is set up by commands, and tells the code that adds it to other people's homes. */
const commands = /^POST \/api\/plugins\/rpc\//;
const lastingCommand =
  /"(?:method|action|cmd|op)":"(?:(?:homekit|ota|setConfig|setAutoOta|bridge\.settings|plugins\.install)"|[^"]*(?:delete|remove|factory_reset))/i;

const isLasting = ({ method, path, body }: Request) => {
  const line = `${method} ${path}`;
  return (
    lasting.some((pattern) => pattern.test(line)) ||
    (commands.test(line) && lastingCommand.test(JSON.stringify(body)))
  );
};

/** One tap can send several requests. */
const countsFor = 5_000;

/**
 * Everything that is deleted or shared passes here, whichever page it comes from. `free` are the paths that the app
 * asks for by itself, or whose page has asked for the PIN.
 */
export const createRequestLock = (passes: () => Promise<boolean>, free: readonly string[]) => {
  let answer: Promise<boolean> | undefined;
  const ask = async () => {
    let isRight = false;
    try {
      return (isRight = await passes());
    } finally {
      setTimeout(() => (answer = undefined), isRight ? countsFor : 0);
    }
  };
  const wait = async () => {
    if (!(await (answer ??= ask()))) throw new HeldBack("The child lock needs its PIN");
  };
  /** Undefined for a request that may go at once. */
  return (request: Request): Promise<void> | undefined =>
    free.includes(request.path) || !isLasting(request) ? undefined : wait();
};

/** Most phones hang on no wall, and never load the question. */
export const passesWallLock = async ({ kiosk, kioskPin }: ChildLock): Promise<boolean> => {
  if (kioskPin.isOpen.getState() || !(await kiosk.mayBeWall())) return true;
  const { passesChildLock } = await import("./childLock");
  return passesChildLock({ kiosk, kioskPin });
};
