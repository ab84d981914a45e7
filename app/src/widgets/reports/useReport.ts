/*
 * Sends the same query to two paths of the backend. `run` keeps the parsed reply as its data,
 * while `download` passes the CSV text on to `shareFile`.
 */
import { useMutation } from "@tanstack/react-query";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { shareFile } from "@/platform/files/shareFile";
import { readReport, reportFileName, reportQuery, type ReportRange } from "./report";

/** Runs and downloads the reports of a subject. Only the latest failure is shown. */
export const useReport = (basePath: string, title: string) => {
  const { backend } = useServices();
  const run = useMutation({
    mutationFn: async (range: ReportRange) =>
      readReport(await backend.get(`${basePath}/reports?${reportQuery(range)}`)),
    // Without this, an older download failure would cover that of the new run, since `error` looks
    // at the download first.
    onMutate: () => download.reset(),
  });
  const download = useMutation({
    mutationFn: async (range: ReportRange) => {
      const text = await backend.getText(`${basePath}/reports.csv?${reportQuery(range)}`);
      const file = { name: reportFileName(title, range), type: "text/csv", text };
      await shareFile(file, S.repSubject(title, range.start, range.end));
    },
  });
  const error = download.isError ? S.repCsvFailed : run.isError ? S.repLoadFailed : undefined;
  return { run, download, error };
};
