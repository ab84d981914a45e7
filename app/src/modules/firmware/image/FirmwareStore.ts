import { privateFolder, type PrivateFolder } from "@/platform/files/privateFolder";
import { digestOf, FirmwareImage, type Bytes } from "./FirmwareImage";

export interface StoredFirmware {
  /** Inside the store's folder. */
  readonly path: string;
  readonly image: FirmwareImage;
  readonly savedAt: number;
}

/** Enough bytes for an image's description. */
const head = 256;

const plain = (text: string) => text.replace(/[^A-Za-z\d._-]/gu, "_");

/** Images stored on this phone, for updates without the internet. There is no index that could go stale. */
export class FirmwareStore {
  static readonly instance = new FirmwareStore(privateFolder("firmware"));

  readonly #folder: PrivateFolder;

  constructor(folder: PrivateFolder) {
    this.#folder = folder;
  }

  /** Undefined for anything but an image. The same image is stored once. */
  async keep(bytes: Bytes): Promise<StoredFirmware | undefined> {
    const image = FirmwareImage.parse(bytes);
    if (!image) return undefined;
    const path = `${plain(image.project)}_${plain(image.version)}_${(await digestOf(bytes)).slice(0, 10)}.bin`;
    await this.#folder.write(path, bytes);
    return { path, image, savedAt: Date.now() };
  }

  /** The newest first. */
  async list(): Promise<StoredFirmware[]> {
    const paths = (await this.#folder.names()).filter((name) => name.endsWith(".bin"));
    const entries = await Promise.all(paths.map((path) => this.#entry(path)));
    return entries.filter((entry) => entry !== undefined).sort((one, other) => other.savedAt - one.savedAt);
  }

  bytesOf({ path }: StoredFirmware): Promise<Bytes> {
    return this.#folder.read(path);
  }

  async remove({ path }: StoredFirmware): Promise<void> {
    await this.#folder.remove(path).catch(() => undefined);
  }

  async clear(): Promise<void> {
    await this.#folder
      .clear()
      .catch((error: unknown) => console.debug("firmware store: not cleared:", error));
  }

  async #entry(path: string): Promise<StoredFirmware | undefined> {
    try {
      const image = FirmwareImage.parse(await this.#folder.read(path, head));
      const { size, savedAt } = await this.#folder.about(path);
      return image && { path, image: { ...image, size }, savedAt };
    } catch (error) {
      console.debug(`firmware store: ${path} unreadable:`, error);
      return undefined;
    }
  }
}
