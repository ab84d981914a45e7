import { useLayoutEffect, type RefObject } from "react";
import { showErrorNotification } from "@/config/themes";
import { S } from "@/generated/S";
import { shareFile } from "@/platform/files/shareFile";

/** The phone's web view saves no download of a frame, so the web application hands its files to the app. */
const download = "kestrin:download";

const save = async (file: unknown) => {
  if (!(file instanceof File)) throw new TypeError("Not a file");
  await shareFile({ name: file.name, type: file.type, bytes: file }, file.name);
};

/** @public Lets people save a file that a page has handed over. Never fails: it shows an error instead. */
export const saveWebFile = (file: unknown): Promise<void> =>
  save(file).catch(() => showErrorNotification(S.wvSaveFailed));

/** Lets people save the files that the page in `frame` hands over, as long as that page is from `origin`. */
export const useWebDownloads = (frame: RefObject<HTMLIFrameElement | null>, origin: string) => {
  useLayoutEffect(() => {
    const hear = (message: MessageEvent<{ type?: unknown; file?: unknown } | null>) => {
      if (message.source !== frame.current?.contentWindow || message.origin !== origin) return;
      if (message.data?.type === download) void saveWebFile(message.data.file);
    };
    window.addEventListener("message", hear);
    return () => window.removeEventListener("message", hear);
  }, [frame, origin]);
};
