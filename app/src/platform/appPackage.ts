import { isPhone } from "./phone";

export interface AppPackage {
  readonly packageName: string;
  readonly version: string;
  readonly build: string;
}

/** What the installed package says of itself. A browser runs none. */
export const installedPackage = async (): Promise<AppPackage | undefined> => {
  if (!isPhone) return undefined;
  const { App } = await import("@capacitor/app");
  const { id, version, build } = await App.getInfo();
  return { packageName: id, version, build };
};
