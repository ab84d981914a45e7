/*
 * Takes people from a sign-in link to the home page of the server it names. The link is read from
 * the query at each render, and the page first asks, then shows progress, then leaves for home or
 * tells what went wrong. Progress is kept in a store outside the component, so a page that is
 * drawn anew halfway picks up the current step.
 */
import { useEffect } from "react";
import { useLocation, useNavigate, useSearchParams } from "react-router";
import { useStore } from "zustand";
import { createStore } from "zustand/vanilla";
import ServerIcon from "~icons/material-symbols/dns-outline-rounded";
import BrokenIcon from "~icons/material-symbols/link-off-rounded";
import { KsButton, KsGradientButton, KsIconChip, OvProgressIndicator } from "@/config/themes";
import { useLogin, useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { useForm } from "@/widgets/form/useForm";
import { signInProblem } from "../authWording";
import { readSignInLink, signInByLink, type SwitchStep } from "../endpointSwitch";
import { AuthPage } from "./AuthPage";
import { useBackToSignIn } from "./useBackToSignIn";
import styles from "./form.module.css";

/**
 * Looks up the text for a step and fills in the host: "move" with iot.example gives
 * S.rstHostSwitch("iot.example").
 */
const stepText = (step: SwitchStep, host: string) =>
  ({ fetch: S.rstHostFetch, move: S.rstHostSwitch, signIn: S.rstHostLogin })[step](host);

/** How far it has come. Not a state of the page, which is drawn anew where people leave another site. */
const steps = createStore<{ readonly now?: SwitchStep }>(() => ({}));

/**
 * What a sign-in link or QR code opens. Anybody can make one, so people see which server it leads to before
 * anything is sent there.
 */
export const SwitchEndpointNoAuthView = () => {
  const services = useServices();
  const navigate = useNavigate();
  const isSignedIn = useLogin(({ userLoaded }) => userLoaded);
  const [query] = useSearchParams();
  const link = readSignInLink(query, services.client.serverAddress);
  const host = link && new URL(link.server).host;
  const step = useStore(steps).now;
  const { problem, save } = useForm({
    about: ["sign-in link"],
    fleeting: true,
    blank: {},
    // The link is present here, because the button that saves is drawn only if it could be read.
    // Each step reported goes to the store and redraws the page. At the end, failed or not, the
    // store is replaced as a whole: merging an empty object would leave the last step standing,
    // and the next link would open on its progress.
    save: () =>
      signInByLink(services, link!, (now) => steps.setState({ now }))
        .then(() => navigate("/home", { replace: true }))
        .finally(() => steps.setState({}, true)),
    failed: signInProblem,
  });
  const leave = useBackToSignIn();
  const { login } = services;
  const { pathname } = useLocation();
  // Compares the browser's address at the time of the cleanup with the path this page was drawn
  // for. If they are equal, the page is only being drawn anew and the sign-in goes on. Anywhere
  // else, such as the sign-in page, people have left, and it is given up.
  useEffect(() => () => (location.pathname === pathname ? undefined : login.giveUp()), [login, pathname]);

  // Tested before the step, so that a failure shows at once. A link that can't be read has no
  // problem text, and leaves only the title.
  if (!link || !host || problem !== undefined)
    return (
      <AuthPage
        logo={<KsIconChip icon={BrokenIcon} size={72} color="var(--ks-error)" />}
        title={S.somethingWentWrong}
        subtitle={<span role="alert">{problem}</span>}
      >
        <KsGradientButton label={isSignedIn ? S.scBack : S.suBack} onPressed={leave} />
      </AuthPage>
    );

  // No buttons here: the question can't be answered twice while the sign-in runs.
  if (step)
    return (
      <AuthPage
        logo={<OvProgressIndicator size={72} />}
        title={host}
        subtitle={<output>{stepText(step, host)}</output>}
      />
    );

  // The question itself. People who are signed in already also read what S.rstHostAskLeave says.
  return (
    <AuthPage
      logo={<KsIconChip icon={ServerIcon} size={72} color="var(--ks-brand-on-ink)" />}
      title={S.rstHostAsk(host)}
      subtitle={isSignedIn ? `${S.rstHostAskBody} ${S.rstHostAskLeave}` : S.rstHostAskBody}
    >
      <div className={styles.form}>
        <KsGradientButton label={S.signIn} onPressed={() => void save()} />
        <KsButton look="text" onClick={leave}>
          {S.cancel}
        </KsButton>
      </div>
    </AuthPage>
  );
};
