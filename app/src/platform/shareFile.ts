import { isPhone } from "./phone";

interface TextFile {
  readonly name: string;
  readonly type: string;
  readonly text: string;
}

/** Gives people a file: on the phone through its share sheet, in a browser as a download. */
export const shareFile = async (file: TextFile, title: string): Promise<void> => {
  if (isPhone) await sharePhoneFile(file, title);
  else download(file);
};

export const download = ({ name, type, text }: TextFile): void => {
  const link = document.createElement("a");
  link.href = URL.createObjectURL(new Blob([text], { type }));
  link.download = name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
};

const folder = "shared";

const sharePhoneFile = async ({ name, text }: TextFile, title: string) => {
  const [{ Directory, Encoding, Filesystem }, { Share }] = await Promise.all([
    import("@capacitor/filesystem"),
    import("@capacitor/share"),
  ]);
  // The receiving app may still read the last file after the sheet has closed, so it goes only now.
  await Filesystem.rmdir({ path: folder, directory: Directory.Cache, recursive: true }).catch(
    () => undefined,
  );
  const { uri } = await Filesystem.writeFile({
    path: `${folder}/${name}`,
    directory: Directory.Cache,
    data: text,
    encoding: Encoding.UTF8,
    recursive: true,
  });
  // Closing the sheet counts as a failure there.
  await Share.share({ title, files: [uri] }).catch(() => undefined);
};
