import { fromBase64, toBase64 } from "./base64";
import { blobBytes } from "./blobBytes";
import { isPhone } from "../phone";

type Bytes = Uint8Array<ArrayBuffer>;

/** Files that only this app can see and that survive a restart. The caller ensures that names contain no "/". */
export interface PrivateFolder {
  readonly names: () => Promise<string[]>;
  readonly about: (name: string) => Promise<{ size: number; savedAt: number }>;
  /** All of it, or at most its first `most` bytes. */
  readonly read: (name: string, most?: number) => Promise<Bytes>;
  /** Writes all of the file or nothing. */
  readonly write: (name: string, bytes: Bytes) => Promise<void>;
  readonly remove: (name: string) => Promise<void>;
  readonly clear: () => Promise<void>;
}

/** A large file is written in pieces: each is copied on its way, to the phone even as text, which blocks the page. */
const piece = 192 * 1024;

/** Exported for its test: the plugin has a form for browsers too. */
export const phoneFolder = (folder: string): PrivateFolder => {
  const at = async (name = "") => {
    const { Directory, Filesystem } = await import("@capacitor/filesystem");
    const place = { path: name ? `${folder}/${name}` : folder, directory: Directory.Data };
    return { Filesystem, place };
  };
  const exists = async () => {
    const { Filesystem, place } = await at();
    return Filesystem.stat(place).then(Boolean, () => false);
  };
  const about = async (name: string) => {
    const { Filesystem, place } = await at(name);
    const { size, mtime } = await Filesystem.stat(place);
    return { size, savedAt: mtime };
  };

  return {
    about,
    async names() {
      const { Filesystem, place } = await at();
      const files = (await exists()) ? (await Filesystem.readdir(place)).files : [];
      return files.filter(({ type }) => type === "file").map(({ name }) => name);
    },
    async read(name, most = Infinity) {
      const { Filesystem, place } = await at(name);
      const bytes = new Uint8Array(Math.min(most, (await about(name)).size));
      for (let offset = 0; offset < bytes.length; offset += piece) {
        const length = Math.min(piece, bytes.length - offset);
        const read = fromBase64((await Filesystem.readFile({ ...place, offset, length })).data as string);
        if (read.length !== length) throw new Error("The file was not read whole");
        bytes.set(read, offset);
      }
      return bytes;
    },
    async write(name, bytes) {
      const { Filesystem, place } = await at(`${crypto.randomUUID()}.part`);
      const pieceAt = (offset: number) => toBase64(bytes.subarray(offset, offset + piece));
      try {
        await Filesystem.writeFile({ ...place, data: pieceAt(0), recursive: true });
        for (let offset = piece; offset < bytes.length; offset += piece)
          await Filesystem.appendFile({ ...place, data: pieceAt(offset) });
        await Filesystem.rename({ from: place.path, to: `${folder}/${name}`, directory: place.directory });
      } catch (error) {
        await Filesystem.deleteFile(place).catch(() => undefined);
        throw error;
      }
    },
    async remove(name) {
      const { Filesystem, place } = await at(name);
      await Filesystem.deleteFile(place);
    },
    async clear() {
      const { Filesystem, place } = await at();
      if (await exists()) await Filesystem.rmdir({ ...place, recursive: true });
    },
  };
};

const browserFolder = (folder: string): PrivateFolder => {
  const root = () => navigator.storage.getDirectory();
  const open = async () => (await root()).getDirectoryHandle(folder, { create: true });
  const fileOf = async (name: string) => (await (await open()).getFileHandle(name)).getFile();

  return {
    async names() {
      const names: string[] = [];
      for await (const [name, { kind }] of await open()) if (kind === "file") names.push(name);
      return names;
    },
    async about(name) {
      const { size, lastModified } = await fileOf(name);
      return { size, savedAt: lastModified };
    },
    read: async (name, most) => blobBytes((await fileOf(name)).slice(0, most)),
    async write(name, bytes) {
      const file = await (await open()).getFileHandle(name, { create: true });
      // The engine writes beside the file, and puts that in its place at the end.
      const writer = await file.createWritable();
      for (let offset = 0; offset < bytes.length; offset += piece)
        await writer.write(bytes.subarray(offset, offset + piece));
      await writer.close();
    },
    remove: async (name) => (await open()).removeEntry(name),
    async clear() {
      await open();
      await (await root()).removeEntry(folder, { recursive: true });
    },
  };
};

export const privateFolder = isPhone ? phoneFolder : browserFolder;
