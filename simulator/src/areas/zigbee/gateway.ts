/*
 * Simulates a Zigbee network behind one `zigbee` command and one readable section. The command
 * picks a handler by its `action`, and the handlers change state held in the closure: paired nodes
 * by id, devices waiting to join, group memberships and bindings. A failed `demand` becomes a
 * refused reply, while other errors pass through. Joining and the radio restart are timed by the
 * simulator's clock.
 */
import type { Clock } from "../../area";
import { done, type Params, type Part, refused } from "../device/board/part";
import { SECOND } from "../device/signals";
import { control, integer, switchGang } from "./control";
import { newLamp, pairedNodes } from "./demoNodes";
import { CAN, demand, type Look, type Node, nodeJson, Refusal } from "./node";

const JOINING = 4 * SECOND;
const RADIO_RESTART = 5 * SECOND;

/** A Zigbee coordinator with its network. What is removed from it waits to join again. */
export function zigbeeGateway(clock: Clock): Part {
  const nodes = new Map(pairedNodes().entries());
  const waiting = [newLamp()];
  // A node has at most one entry per group. Its scenes live in that entry, so leaving the group
  // also forgets them.
  let members: { node: Node; group: number; scenes: Map<number, Look> }[] = [];
  let bindings: { from: Node; to: Node; cluster: number }[] = [];
  let openUntil = 0;
  let radioUpAt = 0;
  let stopJoining: (() => void) | undefined;

  const nodeOf = (params: Params, name = "id") => {
    const node = nodes.get(integer(params, name));
    demand(node, "No such device");
    return node;
  };
  const membersOf = (params: Params) => members.filter(({ group }) => group === integer(params, "group"));
  const listeners = (params: Params) => membersOf(params).filter(({ node }) => !node.isLost);
  const memberOf = (params: Params) => membersOf(params).find(({ node }) => node === nodeOf(params));

  const admit = () => {
    // The window is checked first, so a closed one takes nothing out of `waiting`. A closed window
    // or an empty queue ends the chain of timers.
    const node = clock.now() < openUntil && waiting.shift();
    if (!node) return;
    let id = 0;
    // Finds the lowest free id: with 0, 1 and 3 taken, the newcomer gets 2.
    while (nodes.has(id)) id++;
    nodes.set(id, node);
    stopJoining = clock.after(JOINING, admit);
  };
  const openFor = (seconds: number) => {
    // Dropping the pending admission keeps a single chain of timers. A window of 10 seconds admits
    // devices at 4 and 8 seconds; the call at 12 finds it closed.
    stopJoining?.();
    openUntil = clock.now() + seconds * SECOND;
    stopJoining = clock.after(JOINING, admit);
  };
  const unpair = (id: number, node: Node) => {
    nodes.delete(id);
    members = members.filter((member) => member.node !== node);
    bindings = bindings.filter(({ from, to }) => from !== node && to !== node);
    // The copy is a new object, so it is never equal to the removed node when nodes are compared
    // by identity. A lost device isn't queued.
    if (!node.isLost) waiting.push({ ...node, name: "" });
  };

  const actions: Record<string, (params: Params) => void> = {
    permit_join: (params) => openFor(integer(params, "seconds", 254)),
    permit_close: () => openFor(0),
    rename(params) {
      demand(typeof params.name === "string" && params.name !== "", "Bad name");
      nodeOf(params).name = params.name;
    },
    remove: (params) => unpair(integer(params, "id"), nodeOf(params)),
    control(params) {
      const node = nodeOf(params);
      const before = structuredClone(node.look);
      control(node, params, clock.now());
      const {
        gangs: [on],
        level,
      } = node.look;
      // Bound devices follow only an actual change, and only of the first gang or the level. The
      // change goes one step: bindings that start at the target aren't followed.
      for (const { from, to, cluster } of bindings) {
        if (from !== node || to.isLost) continue;
        if (cluster === 6 && on !== before.gangs[0] && to.caps & CAN.switch) switchGang(to, 1, on!);
        if (cluster === 8 && level !== before.level && to.caps & CAN.dim) to.look.level = level!;
      }
    },
    bind(params) {
      bindings.push({
        from: nodeOf(params, "src"),
        to: nodeOf(params, "dst"),
        cluster: integer(params, "cluster"),
      });
    },
    group(params) {
      if (params.op === "onoff") {
        for (const { node } of listeners(params))
          if (node.caps & CAN.switch) switchGang(node, 1, integer(params, "cmd"));
        return;
      }
      demand(params.op === "add" || params.op === "remove", "Unknown op");
      const [node, member] = [nodeOf(params), memberOf(params)];
      if (params.op === "remove") members = members.filter((other) => other !== member);
      else if (!member) members.push({ node, group: integer(params, "group"), scenes: new Map() });
    },
    scene(params) {
      const scene = integer(params, "scene", 0xff);
      if (params.op === "recall") {
        // Both storing and recalling copy the look, so later control of a device can't alter its
        // scene. A member without this scene keeps its look.
        for (const { node, scenes } of listeners(params))
          node.look = structuredClone(scenes.get(scene) ?? node.look);
        return;
      }
      demand(params.op === "store", "Unknown op");
      const member = memberOf(params);
      demand(member, "The device is not in this group");
      member.scenes.set(scene, structuredClone(member.node.look));
    },
    network({ op }) {
      demand(op === "restart" || op === "factory_reset", "Unknown op");
      // Joining is closed first, so devices that a factory reset puts in `waiting` stay out until
      // joining is permitted again.
      openFor(0);
      if (op === "restart") radioUpAt = clock.now() + RADIO_RESTART;
      else for (const [id, node] of nodes) unpair(id, node);
    },
  };

  const zigbee = (params: Params) => {
    try {
      demand(clock.now() >= radioUpAt, "The radio is restarting");
      // Only own keys count, so an inherited name such as "toString" is refused too.
      demand(Object.hasOwn(actions, String(params.action)), "Unknown action");
      actions[String(params.action)]!(params);
      return done;
    } catch (error) {
      if (error instanceof Refusal) return refused(error.message);
      throw error;
    }
  };
  const read = () => {
    // One instant serves the whole reply. The time left is rounded up, so 1.2 seconds show as 2.
    const now = clock.now();
    return {
      permit: Number(now < openUntil),
      permit_left: Math.max(0, Math.ceil((openUntil - now) / SECOND)),
      link: Number(now >= radioUpAt),
      net: { channel: 15, count: nodes.size },
      devices: [...nodes].map(([id, node]) => nodeJson(id, node, now)),
    };
  };
  const write = () => demand(false, "Changed by commands only");
  return { info: { zigbee: 1 }, commands: { zigbee }, sections: { zigbee: { read, write } } };
}
