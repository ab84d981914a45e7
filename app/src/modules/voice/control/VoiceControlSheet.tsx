/*
 * Lets people give one voice command from a modal sheet. The button starts listening, and the
 * store of a VoiceControl feeds the icon, the status line and the quoted words. An effect opens
 * that control while the layer is open and the viewer may control; other viewers read that they
 * have no access.
 */
import { useEffect, useState } from "react";
import { useStore } from "zustand";
import MicOffIcon from "~icons/material-symbols/mic-off-outline-rounded";
import MicIcon from "~icons/material-symbols/mic-outline-rounded";
import OpenMicIcon from "~icons/material-symbols/mic-rounded";
import { Ks, KsSheet, modalOf, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { VoiceControl, type VoiceControlState } from "./VoiceControl";
import styles from "./VoiceControlSheet.module.css";

export const showVoiceControlSheet = () => openLayer((layer) => <VoiceControlSheet layer={layer} />);

/**
 * Without ok the message is neutral and gets no colour of its own. When idle, feedback takes the
 * place of the prompt to tap the microphone.
 */
const statusOf = ({ phase, feedback }: VoiceControlState): { message: string; ok?: boolean } =>
  ({
    unavailable: { message: S.vcUnavailable, ok: false },
    preparing: { message: S.vcPreparing },
    listening: { message: S.vcListening },
    working: { message: S.aivThinking },
    idle: feedback ?? { message: S.vcTapMic },
  })[phase];

function VoiceControlSheet({ layer }: { layer: LayerHandle }) {
  const services = useServices();
  const mayControl = whoMayControl(useViewer());
  // Built in the initialiser, so that renders share one instance. A new one per render would lose
  // the phase and the words heard.
  const [control] = useState(() => new VoiceControl(services));
  const state = useStore(control.state);
  // Whatever control.open() returns becomes the cleanup, which React runs when the layer closes,
  // access is lost or the sheet unmounts.
  useEffect(() => (layer.open && mayControl ? control.open() : undefined), [control, layer.open, mayControl]);

  const { phase, heard } = state;
  const { message, ok } = mayControl ? statusOf(state) : { message: S.cmNoAccess, ok: false };
  const isBarred = !mayControl || phase === "unavailable";
  const Icon = isBarred ? MicOffIcon : phase === "listening" ? OpenMicIcon : MicIcon;
  const color = ok === undefined ? undefined : Ks.ink(ok ? Ks.palette.success : Ks.palette.danger);

  // Unlike disabled, aria-disabled leaves the button focusable and clickable, so onClick has to
  // check the phase itself.
  return (
    <KsSheet {...modalOf(layer)} label={S.ksVoiceControl}>
      <div className={styles.sheet}>
        <button
          type="button"
          className={styles.microphone}
          aria-label={S.ksVoiceControl}
          aria-disabled={phase !== "idle"}
          data-phase={isBarred ? "unavailable" : phase}
          onClick={() => phase === "idle" && control.listen()}
        >
          <Icon />
        </button>
        <output className={styles.status} style={{ color }}>
          {message}
        </output>
        <p className={styles.heard}>{heard && <bdi>“{heard}”</bdi>}</p>
        {!isBarred && <p className={styles.hint}>{S.vcTry}</p>}
      </div>
    </KsSheet>
  );
}
