/*
 * Merges a raw reply into a table off the main thread, and answers with its CSV text, row count
 * and whether points were capped.
 */
import { answerAsWorker } from "@/utils/answerAsWorker";
import { csvOf, decodeReadings, mergeSeries, type Readings } from "./telemetryTable";

export type WrittenCsv = Awaited<ReturnType<typeof write>>;

const write = async ({ keys, reply }: Readings) => {
  const table = mergeSeries(keys, await decodeReadings(reply));
  return { text: csvOf(table), rows: table.rows.length, lacksPoints: table.isCapped };
};

answerAsWorker(write);
