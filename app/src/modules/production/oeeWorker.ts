/*
 * Decodes the platform's replies for one machine's day and works out its OEE, as the answer of a
 * worker.
 */
import { toTimeseries } from "@kestrin/client";
import { answerAsWorker } from "@/utils/answerAsWorker";
import type { Machine } from "./Machine";
import { computeOee } from "./oee";

export interface Day {
  readonly machine: Machine;
  /** The platform's replies, not yet decoded. */
  readonly replies: readonly Blob[];
  readonly from: number;
  readonly to: number;
}

const decode = async (reply: Blob) => toTimeseries(JSON.parse(await reply.text()));

/**
 * The replies are decoded side by side and joined into one list. One that can't be parsed fails
 * the whole day.
 */
const workOut = async ({ machine, replies, from, to }: Day) =>
  computeOee(machine, (await Promise.all(replies.map(decode))).flat(), from, to);

answerAsWorker(workOut);
