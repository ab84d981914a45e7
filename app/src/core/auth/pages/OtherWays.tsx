import { isObject, type OAuth2ClientInfo } from "@kestrin/client";
import QrIcon from "~icons/material-symbols/qr-code-scanner-rounded";
import AppleIcon from "~icons/bxl/apple";
import FacebookIcon from "~icons/bxl/facebook-circle";
import GitHubIcon from "~icons/bxl/github";
import GoogleIcon from "~icons/bxl/google";
import LoginIcon from "~icons/material-symbols/login-rounded";
import { KsButton, KsFormProblem, KsLine, showErrorNotification, type Icon } from "@/config/themes";
import { settings } from "@/config/settings";
import { useServices } from "@/core/context/services";
import { scanCode } from "@/core/scanner/scanCode";
import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { returnAddress } from "@/platform/returnAddress";
import { navigateByAppLink, pageOfLink } from "@/utils/appRouter";
import { readJson } from "@/utils/readJson";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import { useForm } from "@/widgets/form/useForm";
import { signInProblem } from "../authWording";
import { signInAtProvider } from "../providerSignIn";
import { untilGone } from "../untilGone";
import { useServerInUse } from "../useServerInUse";
import styles from "./OtherWays.module.css";

/** By the names that the server uses. */
const icons = new Map<string | undefined, Icon>([
  ["google-logo", GoogleIcon],
  ["github-logo", GitHubIcon],
  ["facebook-logo", FacebookIcon],
  ["apple-logo", AppleIcon],
]);

const providerIcon = (name: string | undefined): Icon => icons.get(name) ?? LoginIcon;

/** Signing in without a password: with a code that another screen shows, or at another provider. */
export const OtherWays = () => {
  const { client, deviceInfo, login, unfinished } = useServices();
  const server = useServerInUse();
  const { data: info } = useLoad({
    key: ["mobileSignInInfo", server],
    load: ({ update }) => update.read(),
    // Only until there is an answer: a page that is left open after a sign-out asks nothing more.
    every: (known) => known === undefined && rarely,
  });

  const { draft, change, saving, save, problem } = useForm<{ provider?: OAuth2ClientInfo }>({
    about: ["sign-in elsewhere"],
    fleeting: true,
    blank: {},
    async save({ provider }) {
      const { stay } = client;
      const wire = {
        serverAddress: client.serverAddress,
        packageName: deviceInfo.packageName,
        secret: settings.oauthSecret,
        callback: returnAddress(),
      };
      const tokens = provider && (await signInAtProvider(provider, wire, unfinished));
      // People changed their mind, or have signed in another way meanwhile.
      if (!tokens || stay.aborted) throw new SaveCalledOff();
      await login.signInWith(tokens);
      await untilGone();
    },
    failed: signInProblem,
  });

  const scan = async () => {
    const code = await scanCode();
    if (!code) return;
    if (pageOfLink(code.text)) navigateByAppLink(code.text);
    // The packages and mails of new devices say "scan the QR code", and this is the first button for one.
    else showErrorNotification(isObject(readJson(code.text)) ? S.pvSignInFirst : S.pvBadQr);
  };

  return (
    <>
      <KsLine as="section" gap={12} wrap align="stretch">
        <p className={styles.or}>{S.or}</p>
        <KsButton look="outlined" icon={QrIcon} className={styles.way} onClick={() => void scan()}>
          {S.scanQrCode}
        </KsButton>
        {/* Their room, so that the page doesn't move under a finger. */}
        {settings.oauthSecret && !info && <span className={styles.way} />}
        {settings.oauthSecret &&
          info?.oAuth2ClientLoginInfos.map((provider) => (
            <KsButton
              key={provider.name}
              look="outlined"
              icon={providerIcon(provider.icon)}
              className={styles.way}
              busy={saving && draft.provider?.name === provider.name}
              onClick={() => {
                change({ provider });
                void save();
              }}
            >
              {provider.name}
            </KsButton>
          ))}
      </KsLine>
      <KsFormProblem text={problem} />
    </>
  );
};
