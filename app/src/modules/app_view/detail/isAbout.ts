import type { FeedItem } from "@/modules/activity/FeedItem";
import type { AppBinding } from "../design/AppBinding";
import { switchedOutput } from "../values/codec";

/** Whether a command to a device was about this channel. True if that is unknown. */
export const isAbout = (bind: AppBinding, { say, text }: Pick<FeedItem, "say" | "text">): boolean => {
  const { rpc, index } = bind;
  const output = switchedOutput(bind);
  // The backend has its own names for the values, but lists them in the order of the sentence.
  const number = Number(Object.values(say?.values ?? {})[0]);
  switch (say?.key) {
    case "outOn":
    case "outOff":
      return number === output;
    case "outAnyOn":
    case "outAnyOff":
    case "allOutOn":
    case "allOutOff":
      return output !== undefined;
    case "dac":
      return rpc === "setDac" && number === index;
    case "dacAny":
      return rpc === "setDac";
    default: {
      // "Sent setMode", where the backend has no sentence for a command.
      const [named = rpc] = /\bset[A-Z]\w*/.exec(text) ?? [];
      return output === undefined && rpc !== "setDac" && named === rpc;
    }
  }
};
