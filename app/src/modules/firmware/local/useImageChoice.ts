/*
 * Holds the image that is to be installed, along with the list of stored ones. Stored and picked
 * files go through the same function, which reads the bytes, parses them and then sets either the
 * image or a problem. A counter numbers these readings, so that a slow one can't overwrite a later
 * choice. Keeping or removing a file changes the store first and then brings the list and the
 * choice in line with it.
 */
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { blobBytes } from "@/platform/files/blobBytes";
import { pickFile } from "@/platform/files/pickFile";
import { FirmwareImage, type Bytes } from "../image/FirmwareImage";
import { FirmwareStore, type StoredFirmware } from "../image/FirmwareStore";

export interface ChosenImage {
  readonly bytes: Bytes;
  readonly image: FirmwareImage;
  /** Undefined for a picked file that isn't stored. */
  readonly path: string | undefined;
}

export type ImageChoice = ReturnType<typeof useImageChoice>;

const key = ["firmware", "kept"];
const store = FirmwareStore.instance;

/** People can pick any file, even a film, so one without an image's header isn't read to its end. */
const contentOf = async (file: Blob) => {
  // If these bytes don't parse, they are returned as they are. The caller parses them again, fails
  // and reports that the file isn't firmware.
  const head = await blobBytes(file.slice(0, 256));
  return FirmwareImage.parse(head) ? blobBytes(file) : head;
};

/** The image to install: one of those stored on the phone, initially the newest, or a picked file. */
export const useImageChoice = () => {
  const kept = useLoad({ key, load: () => store.list(), forget: true });
  const [chosen, setChosen] = useState<ChosenImage>();
  const [problem, setProblem] = useState<string>();
  const [isReading, setReading] = useState(false);
  // Zero means that nothing has been chosen yet, which is what allows the automatic choice below.
  const choices = useRef(0);

  const take = async (reading: Promise<Bytes>, path?: string) => {
    const choice = ++choices.current;
    setReading(true);
    const bytes = await reading.catch(() => undefined);
    // If reading 1 ends after reading 2 has begun, 1 no longer equals the counter and its result
    // is dropped. Reading 2 then clears the busy flag.
    if (choice !== choices.current) return;
    const image = bytes && FirmwareImage.parse(bytes);
    // After a failure the previous image stays chosen, next to the problem.
    if (image) setChosen({ bytes, image, path });
    setProblem(image ? undefined : bytes ? S.lupNotFirmware : S.cmSomethingWrong);
    setReading(false);
  };
  const choose = (stored: StoredFirmware) => take(store.bytesOf(stored), stored.path);

  const newest = kept.data?.[0];
  // Runs when the newest stored image changes, but acts just before the first choice. A later
  // reload of the list therefore doesn't replace what the user chose.
  const begin = useEffectEvent((stored: StoredFirmware | undefined) => {
    if (stored && choices.current === 0) void choose(stored);
  });
  useEffect(() => begin(newest), [newest]);

  const keep = useAction({
    async run({ bytes }: ChosenImage) {
      const stored = await store.keep(bytes);
      await kept.reload();
      // Another image may have been chosen during the saving. Comparing the bytes by identity
      // keeps the path from landing on the wrong one.
      setChosen((now) => (now?.bytes === bytes ? { ...now, path: stored?.path } : now));
    },
    failed: () => S.otaKeepFailed(S.cmSomethingWrong),
  });

  return {
    kept,
    chosen,
    problem,
    isReading,
    keep,
    choose,
    async pick() {
      const file = await pickFile();
      if (file) await take(contentOf(file));
    },
    async remove(stored: StoredFirmware) {
      await store.remove(stored);
      // A picked file that isn't stored has no path, so it stays chosen.
      setChosen((now) => (now?.path === stored.path ? undefined : now));
      await kept.reload();
    },
  };
};
