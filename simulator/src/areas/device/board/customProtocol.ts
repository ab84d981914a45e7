/*
 * Keeps two tables of frames, one for each direction, behind a single command that reads or
 * replaces them. Reading an unknown direction gives no rows, while writing to one is refused, so a
 * write can't add a third table.
 */
import { isRecord, type JsonRecord, listOf, toText } from "../../../json";
import { done, type Part, refused, whole } from "./part";

export const FRAMES = 4;

const frames = (...used: JsonRecord[]): JsonRecord[] =>
  Array.from({ length: FRAMES }, (_, at) => ({
    id: at + 1,
    message: "",
    ishex: 0,
    router: 0,
    url: "",
    ...used[at],
  }));

/**
 * Digits must come in pairs, each with at most one space after it: "01 05" passes and "015"
 * doesn't. An empty message passes too.
 */
const isBadHex = ({ ishex, message }: JsonRecord) =>
  whole(ishex) === 1 && !/^([\da-f]{2} ?)*$/i.test(toText(message));

/** Frames of the user's own protocol, to send and to listen for. */
export function customProtocol(): Part {
  const tables = new Map<unknown, JsonRecord[]>([
    [
      "tx",
      frames(
        { message: "PRINT LABEL", router: 1 },
        { message: "01050000FF008C3A", ishex: 1, router: 4 },
        { message: "line=1&state=stopped", router: 32, url: "http://192.168.1.10/events" },
      ),
    ],
    ["rx", frames({ message: "LABEL DONE", router: 1 })],
  ]);
  return {
    commands: {
      protoCustom({ action, dir, data }) {
        if (action === "get") return { ...done, rows: tables.get(dir) ?? [] };
        if (!tables.has(dir) || !Array.isArray(data)) return refused("No frames");
        const rows = listOf(data).filter(isRecord);
        // The check comes before the table is replaced, so one bad frame leaves all the old ones
        // in place.
        const bad = rows.find(isBadHex);
        if (bad) return refused(`Frame ${whole(bad.id)} is not hexadecimal`);
        tables.set(dir, rows);
        return done;
      },
    },
  };
}
