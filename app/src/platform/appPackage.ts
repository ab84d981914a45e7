import { isPhone } from "./phone";

export interface AppPackage {
  readonly packageName: string;
  readonly version: string;
  readonly build: string;
}

/** The data of the installed package. In a browser there is none. */
export const installedPackage = async (): Promise<AppPackage | undefined> => {
  if (!isPhone) return undefined;
  const { App } = await import("@capacitor/app");
  const { id, version, build } = await App.getInfo();
  return { packageName: id, version, build };
};
