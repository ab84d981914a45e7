import { OrvantaError, UnsupportedVersionError } from "../error/OrvantaError";
import { orAgain } from "../http/inTime";
import type { Requests } from "../http/request";
import { optional, record, text, withDefault } from "../model/read";
import { platformVersionFromString, type PlatformVersion } from "../model/version";

const readSystemInfo = record({
  version: optional(text),
  type: withDefault(text, "unknown"),
});

const isSupported = ({ major, minor }: PlatformVersion) => major > 3 || (major === 3 && minor >= 9);

/** Every sign-in needs the version, and may take half a minute: that leaves time for one retry. */
const answerWithin = 12_000;

/** The server's version. The app works with version 3.9.0 of the server's "VU" edition and later ones. */
export const checkPlatformVersion = async (requests: Requests): Promise<PlatformVersion> => {
  const config = { ignoreLoading: true, ignoreErrors: false, answerWithin };
  const reply = await orAgain(() => requests.get("/api/system/info", { config }));
  const { version, type } = readSystemInfo(reply ?? {});
  // An empty reply says nothing about the server's age.
  if (version === undefined)
    throw new OrvantaError("The server's reply can't be read", { errorCode: "general" });
  try {
    const platformVersion = platformVersionFromString(version);
    if (type === "VU" && isSupported(platformVersion)) return platformVersion;
  } catch {
    // Not a version at all.
  }
  throw new UnsupportedVersionError(version);
};
