/*
 * Signs an administrator in at a device and tells the other firmware routes whether a request
 * carries a valid token. A correct password yields a token at once, or a pending entry if the
 * device asks for approval. The client then polls that entry until a code, a button press, a web
 * decision or a denial settles it, or its time runs out. All this state hangs on the device in one
 * door object, which the routes and the returned functions share.
 */
import type { Context } from "hono";
import { bodyOf, Refusal } from "../../area";
import type { Ground } from "../../ground";
import type { Device } from "../device/device";
import { approvalCode } from "../device/local/deviceSignIn";
import { DEMO_PASSWORD } from "../people/demoAccounts";

/**
 * Applies to wrong passwords before a lock and to wrong codes before a denial.
 */
const MOST_TRIES = 5;
const LOCKED_FOR = 60_000;
const WAITS_FOR = 300_000;

/** What approves a sign-in besides a code. False where the password is enough. */
export type Approval = readonly ("button" | "web")[] | false;

interface Waiting {
  readonly challenge: string;
  readonly until: number;
  wrongCodes: number;
  /**
   * Unset while nobody has decided. Once set, neither a code nor an answer changes it.
   */
  verdict?: "approved" | "denied";
}

interface Door {
  /** They outlast a restart. */
  readonly tokens: Set<string>;
  readonly waiting: Map<string, Waiting>;
  wrongPasswords: number;
  lockedUntil: number;
}

const tokenOf = (request: Context) => request.req.header("authorization")?.replace(/^Bearer /, "") ?? "";

/** The sign-in at a device itself. */
export function adminSessions({ clock, random, devices }: Ground, approvalOf: (device: Device) => Approval) {
  const { server } = devices.network;
  const doors = new WeakMap<Device, Door>();
  const doorOf = (device: Device) => {
    if (!doors.has(device))
      doors.set(device, { tokens: new Set(), waiting: new Map(), wrongPasswords: 0, lockedUntil: 0 });
    return doors.get(device)!;
  };
  // Rounds up, so 59,200 ms left are reported as 60 s.
  const secondsTo = (time: number) => Math.ceil((time - clock.now()) / 1000);
  const letIn = ({ tokens }: Door) => {
    const token = random.uuid();
    tokens.add(token);
    return { token };
  };

  server.post("/api/auth/login", async (request) => {
    const door = doorOf(request.env.device);
    const { username, password } = await bodyOf(request);
    // Stands before the password check, so during a lock even the right password is refused and
    // wrong ones are not counted.
    if (clock.now() < door.lockedUntil)
      return request.json({ msg: `Too many attempts, retry in ${secondsTo(door.lockedUntil)} s` }, 429);
    if (username !== "admin" || password !== DEMO_PASSWORD) {
      // The count survives the end of a lock and is reset by a correct password. The 5th wrong one
      // locks for a minute, then the 10th does, while the 6th to 9th just fail.
      if (++door.wrongPasswords % MOST_TRIES === 0) door.lockedUntil = clock.now() + LOCKED_FOR;
      return request.json({ msg: "Invalid credentials" }, 401);
    }
    door.wrongPasswords = 0;
    const approval = approvalOf(request.env.device);
    if (!approval) return request.json(letIn(door));
    const [pending, challenge] = [random.uuid(), random.uuid()];
    door.waiting.set(pending, { challenge, until: clock.now() + WAITS_FOR, wrongCodes: 0 });
    const ways = { button: Number(approval.includes("button")), cloud: Number(approval.includes("web")) };
    return request.json({ status: "approve", pending, challenge, expiresIn: WAITS_FOR / 1000, ...ways }, 202);
  });

  server.post("/api/auth/pending", async (request) => {
    const { device } = request.env;
    const door = doorOf(device);
    const { pending, code, cancel } = await bodyOf(request);
    const waiting = door.waiting.get(String(pending));
    // An unknown, cancelled or overdue entry gets the same reply, and an entry counts as overdue
    // at the very millisecond of its limit.
    if (!waiting || cancel || clock.now() >= waiting.until) {
      door.waiting.delete(String(pending));
      return request.json({ status: "expired" }, 410);
    }
    // Wrong codes 1 to 4 return here with the number of tries. The 5th sets the verdict to denied
    // and falls through to the 403 below.
    if (code !== undefined && !waiting.verdict) {
      if (code === approvalCode(device.record.accessToken, waiting.challenge)) waiting.verdict = "approved";
      else if (++waiting.wrongCodes >= MOST_TRIES) waiting.verdict = "denied";
      else return request.json({ error: "bad_code", tries: waiting.wrongCodes }, 401);
    }
    if (!waiting.verdict)
      return request.json({ status: "waiting", expiresIn: secondsTo(waiting.until) }, 202);
    // The verdict is handed out once: the entry goes before the reply, so one approval yields one
    // token and a further poll gets 410.
    door.waiting.delete(String(pending));
    return waiting.verdict === "approved"
      ? request.json(letIn(door))
      : request.json({ status: "denied" }, 403);
  });

  server.get("/api/auth/logout", (request) => {
    doorOf(request.env.device).tokens.delete(tokenOf(request));
    return request.json({ status: "success" });
  });

  return {
    demand: (device: Device, request: Context) => {
      if (!doorOf(device).tokens.has(tokenOf(request))) throw new Refusal(401, 10, "Not signed in");
    },
    /** Somebody presses its button, or decides on the web. */
    answer: (device: Device, by: "button" | "web" | "deny") => {
      // A way that the device's condition does not list is ignored without an error, whereas a
      // denial needs no such permission.
      if (by !== "deny" && !(approvalOf(device) || []).includes(by)) return;
      for (const waiting of doorOf(device).waiting.values())
        waiting.verdict ??= by === "deny" ? "denied" : "approved";
    },
    /** The code for the newest waiting sign-in. */
    codeFor: (device: Device) => {
      // A Map iterates in the order of insertion, so the last entry is the newest. The result is
      // undefined if none waits.
      const waiting = [...doorOf(device).waiting.values()].at(-1);
      return waiting && approvalCode(device.record.accessToken, waiting.challenge);
    },
    openOn: (device: Device) => ({
      signedIn: doorOf(device).tokens.size,
      waiting: doorOf(device).waiting.size,
    }),
  };
}
