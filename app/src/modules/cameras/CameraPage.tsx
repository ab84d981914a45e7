/*
 * Shows one camera with tabs for live video, recordings and pictures, and finds that camera by the
 * id in the address. The list of cameras supplies both the camera and whether the server has
 * video. While the camera can't be found, a page in its place shows loading, failure or that the
 * camera is gone.
 */
import { useState } from "react";
import { useParams } from "react-router";
import OffIcon from "~icons/material-symbols/videocam-off-outline-rounded";
import { KsEmptyState, KsGradientHeader, KsTabs } from "@/config/themes";
import { S } from "@/generated/S";
import { KsPage } from "@/widgets/page/KsPage";
import type { CameraInfo } from "./CamerasApi";
import { Pictures } from "./pictures/Pictures";
import { useCameras } from "./useCameras";
import { Live } from "./video/Live";
import { Recordings } from "./video/Recordings";

type Tab = "live" | "recordings" | "pictures";

/** `video` says whether the server has live video: without it there are only pictures. */
export const CameraPage = ({ camera, video }: { camera: CameraInfo; video: boolean }) => {
  const [chosen, choose] = useState<Tab>("live");
  // Derived and not stored: without video the tab is "pictures" whatever was chosen, and the
  // choice itself is kept.
  const tab = video ? chosen : "pictures";
  const all: { value: Tab; label: string }[] = [
    { value: "live", label: S.camLive },
    { value: "recordings", label: S.camRecordings },
    { value: "pictures", label: S.camPictures },
  ];
  // Without video one tab remains, the same one that `tab` falls back to.
  const tabs = all.filter(({ value }) => video || value === "pictures");
  return (
    <>
      <KsGradientHeader
        showBack
        title={camera.name}
        bottom={<KsTabs label={camera.name} options={tabs} value={tab} onChange={choose} />}
      />
      <main>
        {/* Keeps running behind the other tabs, because a relay takes seconds to start. */}
        {video && (
          <div hidden={tab !== "live"}>
            <Live camera={camera} />
          </div>
        )}
        {tab === "recordings" && <Recordings camera={camera} />}
        {tab === "pictures" && <Pictures camera={camera} />}
      </main>
    </>
  );
};

export const CameraAtAddress = () => {
  const { id } = useParams();
  const list = useCameras();
  // Undefined while the list is loading as well as when the id isn't in it, and the page below
  // tells these apart.
  const camera = list.data?.cameras.find((one) => one.id === id);
  // Only the data is checked, so a camera already in the list stays on view when a later reload
  // fails. The key makes React start afresh for another id, so the chosen tab and the live view
  // don't carry over from one camera to the next.
  if (camera && list.data) return <CameraPage key={id} camera={camera} video={list.data.video} />;
  return (
    <KsPage
      title={S.camTitle}
      // A list from before the failure can't say that the camera is gone.
      load={list.error === undefined ? list : { ...list, data: undefined }}
      skeleton="detail"
      failedTitle={S.camNotLoaded}
      why={S.cmLoadFailed}
    >
      {() => <KsEmptyState icon={OffIcon} title={S.camGone} />}
    </KsPage>
  );
};
