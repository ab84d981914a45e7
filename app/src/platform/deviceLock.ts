import { appName } from "./appName";
import { fromBase64, toBase64 } from "./files/base64";
import { isPhone } from "./phone";

export type BiometricKind = "face" | "fingerprint" | "strong" | "weak";

/** The lock of the phone itself: a face, a finger, or its PIN, pattern or password. */
export interface DeviceLock {
  isSupported(): Promise<boolean>;
  biometrics(): Promise<readonly BiometricKind[]>;
  /** Makes people prove that the phone is theirs. Rejects if they don't. */
  authenticate(reason: string): Promise<void>;
}

const plugin = () => import("@aparajita/capacitor-biometric-auth");

const phoneLock: DeviceLock = {
  async isSupported() {
    const { BiometricAuth } = await plugin();
    const { isAvailable, deviceIsSecure } = await BiometricAuth.checkBiometry();
    return isAvailable || deviceIsSecure;
  },

  async biometrics() {
    const { BiometricAuth, BiometryType } = await plugin();
    const { isAvailable, strongBiometryIsAvailable, biometryTypes } = await BiometricAuth.checkBiometry();
    if (!isAvailable) return [];
    const kinds: BiometricKind[] = [strongBiometryIsAvailable ? "strong" : "weak"];
    if (biometryTypes.includes(BiometryType.faceAuthentication)) kinds.unshift("face");
    if (biometryTypes.includes(BiometryType.fingerprintAuthentication)) kinds.unshift("fingerprint");
    return kinds;
  },

  async authenticate(reason) {
    const { BiometricAuth } = await plugin();
    await BiometricAuth.authenticate({ reason, androidTitle: reason, allowDeviceCredential: true });
  },
};

const credentialKey = "kestrin_device_lock";
const random = () => crypto.getRandomValues(new Uint8Array(32));

/** The computer's own authenticator. Its answer isn't checked by a server: like the phone's, it guards a screen. */
const browserLock: DeviceLock = {
  isSupported: async () =>
    typeof PublicKeyCredential !== "undefined" &&
    (await PublicKeyCredential.isUserVerifyingPlatformAuthenticatorAvailable()),

  biometrics: async () => [],

  async authenticate(reason) {
    const known = localStorage.getItem(credentialKey);
    if (known !== null) {
      const id = fromBase64(known);
      await navigator.credentials.get({
        publicKey: {
          challenge: random(),
          allowCredentials: [{ type: "public-key", id }],
          userVerification: "required",
        },
      });
      return;
    }
    const made = await navigator.credentials.create({
      publicKey: {
        challenge: random(),
        rp: { name: appName },
        user: { id: random(), name: reason, displayName: reason },
        pubKeyCredParams: [
          { type: "public-key", alg: -7 },
          { type: "public-key", alg: -257 },
        ],
        authenticatorSelection: { authenticatorAttachment: "platform", userVerification: "required" },
      },
    });
    if (!(made instanceof PublicKeyCredential)) throw new Error("The authenticator gave no key");
    localStorage.setItem(credentialKey, toBase64(new Uint8Array(made.rawId)));
  },
};

export const deviceLock: DeviceLock = isPhone ? phoneLock : browserLock;
