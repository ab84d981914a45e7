/*
 * Shows the local update as one page whose cards follow the step of a LocalUpdate. The file comes
 * first: signing in is possible only once an image has been chosen and read, and installing uses
 * that same choice. The page holds the typed credentials and the accepted risk, while the
 * LocalUpdate holds the progress. Leaving the page closes the update.
 */
import { useEffect, useState } from "react";
import { Navigate, useLocation } from "react-router";
import { useStore } from "zustand";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { KsPage } from "@/widgets/page/KsPage";
import { ApprovalCard } from "./cards/ApprovalCard";
import { FileCard } from "./cards/FileCard";
import { ProgressCard } from "./cards/ProgressCard";
import { ReadyCard } from "./cards/ReadyCard";
import { SignInCard } from "./cards/SignInCard";
import { DeviceSession } from "./DeviceSession";
import { LocalUpdate } from "./LocalUpdate";
import { readUpdateTarget, type UpdateTarget } from "./openLocalUpdate";
import { useImageChoice } from "./useImageChoice";
import { useStay } from "./useStay";

export function LocalUpdateAtAddress() {
  const { key, state } = useLocation();
  const target = readUpdateTarget(state);
  // The key gives each navigation a fresh page, and with it a new session. Without it, the state
  // below would keep the addresses of the previous device.
  return target ? <LocalUpdatePage key={key} {...target} /> : <Navigate to="/ota" replace />;
}

/** Installs an image on a device in the phone's own network, without the cloud. */
function LocalUpdatePage({ name, addresses, deviceId }: UpdateTarget) {
  const services = useServices();
  // Created once per mount; later changes to addresses have no effect on it.
  const [update] = useState(() => new LocalUpdate(new DeviceSession(addresses)));
  // open() returns the closing function, which React calls on unmount to cancel a waiting approval
  // and sign out.
  useEffect(() => update.open(), [update]);
  const step = useStore(update.step);
  const images = useImageChoice();
  const [username, setUsername] = useState("admin");
  const [password, setPassword] = useState("");
  // "Install anyway" applies to one file only.
  const [risked, setRisked] = useState<Uint8Array>();
  // Its byte array also identifies the choice: the accepted risk is compared by reference, so
  // another file has to be accepted anew.
  const { chosen } = images;

  const isInstalling = step.name === "sending" || step.name === "restarting";
  useStay(isInstalling);

  const isFinished = step.name === "finished";
  // Runs after a failure as well, because the device may have changed its firmware even when the
  // result could not be confirmed. Depending on the boolean rather than the step keeps it to one
  // run per finish.
  useEffect(() => {
    if (isFinished && deviceId) DeviceCapsStore.instance(services).forget(deviceId);
  }, [isFinished, deviceId, services]);

  return (
    <KsPage title={S.lupTitle} subtitle={S.lupSubtitle(name)} showBack={!isInstalling}>
      {isInstalling || isFinished ? (
        <ProgressCard step={step} onTryAgain={() => void update.tryAgain()} />
      ) : (
        <FileCard
          images={images}
          isOpen={step.name === "signIn"}
          isBusy={step.name === "signIn" && step.busy}
        />
      )}
      {step.name === "signIn" && (
        <SignInCard
          {...{ step, username, password, setUsername, setPassword }}
          onSignIn={chosen && !images.isReading ? () => void update.signIn(username, password) : undefined}
        />
      )}
      {step.name === "approve" && (
        <ApprovalCard approval={step.approval} deviceId={deviceId} onCancel={() => update.cancel()} />
      )}
      {step.name === "ready" && chosen && (
        <ReadyCard
          name={name}
          step={step}
          chosen={chosen}
          isRiskTaken={risked === chosen.bytes}
          onRiskTaken={(isTaken) => setRisked(isTaken ? chosen.bytes : undefined)}
          onInstall={() => void update.install(chosen.bytes, chosen.image.version)}
          onTryAgain={() => void update.tryAgain()}
        />
      )}
    </KsPage>
  );
}
