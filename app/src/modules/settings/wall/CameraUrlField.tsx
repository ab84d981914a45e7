import { useState, type SubmitEvent } from "react";
import { KsButton, KsGroup, KsTextField } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { wallCameraKey } from "@/utils/services/kiosk/wallCamera";
import { Loaded } from "@/widgets/page/Loaded";
import styles from "../settings.module.css";

const isWebAddress = (text: string) => /^https?:\/\/[^/]/i.test(text) && URL.canParse(text);

export function CameraUrlField() {
  const { storage } = useServices();
  const stored = useLoad({
    key: ["wallCameraField"],
    load: async () => (await storage.getItem(wallCameraKey)) ?? "",
    once: true,
  });
  return (
    <KsGroup title={S.wdCamera}>
      <Loaded small load={stored} skeleton={null}>
        {(address) => <CameraForm stored={address} />}
      </Loaded>
    </KsGroup>
  );
}

function CameraForm({ stored }: { stored: string }) {
  const { storage } = useServices();
  const [text, setText] = useState(stored);
  const [isRefused, setRefused] = useState(false);
  const address = text.trim();
  const isRight = address === "" || isWebAddress(address);
  const save = useAction({
    run: () => (address ? storage.setItem(wallCameraKey, address) : storage.deleteItem(wallCameraKey)),
    done: S.wdCameraSaved,
    failed: S.kpNotKept,
  });
  const submit = (event: SubmitEvent) => {
    event.preventDefault();
    setRefused(!isRight);
    if (isRight) void save.run();
  };
  return (
    <form className={styles.fields} noValidate onSubmit={submit}>
      <KsTextField
        type="url"
        label={S.desImageAddress}
        autoComplete="off"
        helper={S.wdCameraBody}
        error={isRefused && !isRight ? S.dvwUrlHttp : undefined}
        value={text}
        onChange={setText}
      />
      <KsButton type="submit" look="tinted" className={styles.end} busy={save.isBusy()}>
        {S.wtSave}
      </KsButton>
    </form>
  );
}
