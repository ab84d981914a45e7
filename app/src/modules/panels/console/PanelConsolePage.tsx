/*
 * Shows the console of one panel: its figures, the commands for its screen and, if it is a hub,
 * the pages and cards that need one. usePanel supplies the panel, and its status load drives the
 * page, so the body is drawn only from a PanelStatus, while title and subtitle must also work
 * before there is one. The cards get the whole panel, and ActionsCard gets the status as well.
 */
import { useParams } from "react-router";
import PlantIcon from "~icons/material-symbols/factory-outline-rounded";
import HomeIcon from "~icons/material-symbols/home-outline-rounded";
import { Ks, KsGroup, KsRow } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { useIsOld } from "@/core/data/pageAge";
import { KsPage } from "@/widgets/page/KsPage";
import { NeedsControl } from "@/widgets/page/NeedsControl";
import { BackupsCard } from "../cards/BackupsCard";
import { FlowsCard } from "../cards/FlowsCard";
import { HaCard } from "../cards/HaCard";
import { PluginsCard } from "../cards/PluginsCard";
import { ActionsCard } from "./ActionsCard";
import styles from "./console.module.css";
import { PanelFigures } from "./PanelFigures";
import { statusLine } from "./statusWording";
import { usePanel, type Panel } from "./usePanel";

/**
 * The id is the key, so going from one panel's address to another remounts the page, and no state
 * of the first panel is carried over.
 */
export const PanelAtAddress = () => <PanelConsolePage key={useParams()["id"]} />;

/** Remote control of a wall panel: what it last reported, and the commands for it. */
const PanelConsolePage = () => {
  const panel = usePanel();
  const isOld = useIsOld();
  const { name, platformName, status: load } = panel;
  // Until a status is loaded the page is wide, as for a hub, and it becomes narrow only once isHub
  // is false. The status line needs data that isn't old; otherwise the subtitle is platformName,
  // which is undefined when it equals the title.
  return (
    <KsPage
      wide={load.data?.isHub ?? true}
      title={name}
      subtitle={load.data && !isOld ? statusLine(load.data) : platformName}
      top={<NeedsControl />}
      load={load}
      failedTitle={S.pcCantOpen}
    >
      {(status) => (
        <>
          {platformName && <p className={styles.platformName}>{platformName}</p>}
          <PanelFigures status={status} />
          <div className={styles.columns}>
            <div>
              {status.isHub && <HubPages panel={panel} />}
              <ActionsCard panel={panel} status={status} />
              {status.isHub && <HaCard panel={panel} />}
              {status.isHub && <FlowsCard panel={panel} />}
            </div>
            {status.isHub && (
              <div>
                <PluginsCard panel={panel} />
                <BackupsCard panel={panel} />
              </div>
            )}
          </div>
        </>
      )}
    </KsPage>
  );
};

/**
 * The name goes along with the id because usePanel shows a `name` from the query until the device
 * record is loaded.
 */
const HubPages = ({ panel: { id, name } }: { panel: Panel }) => (
  <KsGroup>
    <KsRow
      icon={HomeIcon}
      tint={Ks.palette.warning}
      title={S.phTitle}
      subtitle={S.phTitleBody}
      onTap={() => navigateTo(pathTo("/panels/:id/home", { id, name }))}
    />
    <KsRow
      icon={PlantIcon}
      tint={Ks.palette.teal}
      title={S.ptTitle}
      subtitle={S.ptReadOnly}
      onTap={() => navigateTo(pathTo("/panels/:id/plant", { id, name }))}
    />
  </KsGroup>
);
