/*
 * Plays the Wi-Fi side of a device that is being set up, with its state held in one closure. A
 * request names its message in field 1 and puts its command in field 10 + that number. A client
 * starts a scan, asks how many networks it found and fetches them in pages; then it hands over a
 * network, applies it and polls the state. Applying only starts a timer on the clock, and join
 * decides the outcome when that time is up.
 */
import type { Clock } from "../../area";
import { bytesField, numberField, parse, type Parsed } from "./protobuf";

export interface Network {
  readonly ssid: string;
  readonly rssi: number;
  /** Absent for an open network. */
  readonly password?: string;
}

export const HOME_NETWORK = { ssid: "Harbour Office", password: "harbour-2024" } as const;

/** More than one reply holds, in the order of their channels; one has two access points, one hides its name. */
const AROUND: readonly Network[] = [
  { ssid: "Café Möwe", rssi: -78 },
  { ssid: "Harbour Guests", rssi: -58 },
  { ...HOME_NETWORK, rssi: -74 },
  { ssid: "Pilot station", rssi: -88, password: "not-ours-1" },
  { ssid: "", rssi: -66, password: "not-ours-2" },
  { ssid: "Harbour Machines", rssi: -63, password: "machines-only" },
  { ssid: "Ferry terminal", rssi: -83, password: "not-ours-3" },
  { ssid: "Label printer", rssi: -70, password: "not-ours-4" },
  { ...HOME_NETWORK, rssi: -46 },
];

const PER_REPLY = 4;
const TIME_TO_JOIN = 1500;
const INVALID_ARGUMENT = 4;
const WPA2 = 3;
const STATE = { connected: 0, connecting: 1, disconnected: 2, failed: 3 };

/** The answer to message n is message n + 1, in field 11 + n. */
const answer = (message: number, ...fields: Buffer[]) =>
  Buffer.concat([numberField(1, message + 1), bytesField(11 + message, ...fields)]);

/**
 * Field 4 ends in the channel, so two access points with the same ssid still differ.
 */
const entry = ({ ssid, rssi, password }: Network, channel: number) =>
  bytesField(
    1,
    bytesField(1, Buffer.from(ssid)),
    numberField(2, channel),
    numberField(3, rssi),
    bytesField(4, Buffer.from([2, 0, 0, 0, 0, channel])),
    numberField(5, password ? WPA2 : 0),
  );

export type Station = ReturnType<typeof createStation>;

/** The Wi-Fi of a new device: it lists networks, and tries to join the one that it is given. */
export function createStation(clock: Clock, onJoined: () => void) {
  let seen: readonly Network[] = [];
  let given: { ssid: string; password: string } | undefined;
  let state = STATE.disconnected;
  let failReason = 0;

  // Looks the network up when the timer fires, not when it was applied. An open network is joined
  // only with an empty password. A failure has reason 1 for an unknown ssid and 0 for a wrong
  // password.
  function join({ ssid, password }: NonNullable<typeof given>) {
    const network = station.around.find((one) => one.ssid === ssid);
    const isIn = network !== undefined && (network.password ?? "") === password;
    state = isIn ? STATE.connected : STATE.failed;
    failReason = network ? 0 : 1;
    if (isIn) onJoined();
  }

  const station = {
    around: AROUND,
    /** The network that it was last given. */
    get given() {
      return given;
    },

    scan(request: Parsed) {
      const message = request.number(1);
      const command = parse(request.bytes(10 + message));
      if (message === 0) {
        seen = station.around;
        return answer(message);
      }
      if (message === 2) return answer(message, numberField(1, 1), numberField(2, seen.length));
      const [start, count] = [command.number(1), command.number(2)];
      // Nine networks are read as 0 + 4, 4 + 4 and 8 + 1. Asking for 8 + 4 is refused, since 12 is
      // past the end.
      if (count > PER_REPLY || start + count > seen.length)
        return Buffer.concat([numberField(1, 5), numberField(2, INVALID_ARGUMENT), bytesField(15)]);
      return answer(
        message,
        ...seen.slice(start, start + count).map((one, at) => entry(one, start + at + 1)),
      );
    },

    configure(request: Parsed) {
      const message = request.number(1);
      const command = parse(request.bytes(10 + message));
      if (message === 0)
        return answer(
          message,
          numberField(2, state),
          numberField(10, state === STATE.failed ? failReason : 0),
        );
      if (message === 2) {
        const password = command.bytes(2, Buffer.alloc(0));
        // The limit counts bytes, before decoding. A refused password leaves the earlier network
        // in place.
        if (password.length > 64) return answer(message, numberField(1, INVALID_ARGUMENT));
        given = { ssid: command.bytes(1).toString(), password: password.toString() };
        return answer(message);
      }
      if (!given) return answer(message, numberField(1, INVALID_ARGUMENT));
      // Held apart from the shared variable, so that a network given during the wait doesn't
      // change the attempt already under way.
      const wanted = given;
      state = STATE.connecting;
      clock.after(TIME_TO_JOIN, () => join(wanted));
      return answer(message);
    },
  };
  return station;
}
