import { toBase64 } from "./base64";
import { wallLock } from "../wallLock";
import { isPhone } from "../phone";

type SharedFile = { readonly name: string; readonly type: string } & (
  | { readonly text: string }
  | { readonly bytes: Uint8Array<ArrayBuffer> | Blob }
);

const blobOf = (file: SharedFile) => new Blob(["text" in file ? file.text : file.bytes], { type: file.type });

/** File names contain texts of people and servers; none may lead out of its folder. */
const plainName = (name: string) => name.replace(/[\p{Cc}/\\:*?"<>|]/gu, "_").replace(/^\.+/, "") || "file";

/** Gives people a file: on the phone through its share sheet, in a browser as a download. */
export const shareFile = async (file: SharedFile, title: string): Promise<void> => {
  // An empty reply would look as if there was nothing to report.
  if (blobOf(file).size === 0) throw new Error("The file is empty");
  if (!(await wallLock.passes())) return;
  if (isPhone) await sharePhoneFile(file, title);
  else download(file);
};

export const download = (file: SharedFile): void => {
  const link = document.createElement("a");
  link.href = URL.createObjectURL(blobOf(file));
  link.download = plainName(file.name);
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
};

const folder = "shared";
/** Everything for the phone is sent as one text, so a large file is sent in pieces. */
const piece = 768 * 1024;

/**
 * The receiving app may still read a file after the sheet has closed, so it is deleted before the next one, or with the
 * account.
 */
export const removeSharedFile = async () => {
  const { Directory, Filesystem } = await import("@capacitor/filesystem");
  await Filesystem.rmdir({ path: folder, directory: Directory.Cache, recursive: true }).catch(
    () => undefined,
  );
};

const sharePhoneFile = async (file: SharedFile, title: string) => {
  const [{ Directory, Filesystem }, { Share }] = await Promise.all([
    import("@capacitor/filesystem"),
    import("@capacitor/share"),
    removeSharedFile(),
  ]);
  const blob = blobOf(file);
  const place = { path: `${folder}/${plainName(file.name)}`, directory: Directory.Cache };
  const pieceAt = async (at: number) =>
    toBase64(new Uint8Array(await blob.slice(at, at + piece).arrayBuffer()));
  const { uri } = await Filesystem.writeFile({ ...place, data: await pieceAt(0), recursive: true });
  for (let at = piece; at < blob.size; at += piece)
    await Filesystem.appendFile({ ...place, data: await pieceAt(at) });
  await Share.share({ title, files: [uri] }).catch(unlessClosed);
};

/** Closing the share sheet counts as a failure there. */
export const unlessClosed = (failure: unknown): void => {
  const isClosed =
    failure instanceof Error && (failure.name === "AbortError" || /cancel/i.test(failure.message));
  if (!isClosed) throw failure;
};
