/*
 * Shows a map with markers, a circle, an area and a line, all placed around `homeCenter`. Tapping
 * the map moves the circle, and tapping a marker selects it. The buttons move the camera through a
 * ref and switch how gestures work.
 */
import { useRef, useState } from "react";
import { Ks, KsButton, KsCard } from "@/config/themes";
import { homeCenter, MapMarker, MapView, type LatLng, type MapCamera } from "@/widgets/map/MapView";
import { Row } from "../Row";

export const title = "Maps";

/**
 * Counts in thousandths of a degree: `near(3, -4)` lies 0.003° north and 0.004° west of the
 * centre. One step north is about 111 m.
 */
const near = (north: number, east: number): LatLng => ({
  lat: homeCenter.lat + north / 1000,
  lng: homeCenter.lng + east / 1000,
});

const places = [
  { name: "Depot", at: near(3, -4), color: Ks.palette.success },
  { name: "Pump house", at: near(-3, 4), color: Ks.palette.warning },
];
/**
 * Starts at the depot and ends at the pump house; the map opens fitted to these points.
 */
const trip = [near(3, -4), near(1, -3), near(0, 0), near(-2, 1), near(-3, 4)];
const yard = [near(4, 1), near(4.5, 5), near(1.5, 5.5), near(1, 2)];

export default function Maps() {
  // Null until the map has mounted, which is why the button calls it with `?.`.
  const camera = useRef<MapCamera>(null);
  const [chosen, setChosen] = useState<string>();
  const [zone, setZone] = useState(near(-3, -3));
  const [inPage, setInPage] = useState(true);
  return (
    <>
      <KsCard padding={0}>
        <MapView
          ref={camera}
          label="Places"
          height={340}
          inPage={inPage}
          start={{ fit: trip }}
          shapes={[{ circle: zone, radius: 150 }, { polygon: yard, color: Ks.palette.teal }, { line: trip }]}
          onTap={setZone}
        >
          {places.map(({ name, at, color }) => (
            <MapMarker
              key={name}
              at={at}
              label={name}
              color={color}
              selected={chosen === name}
              onTap={() => setChosen(name)}
            />
          ))}
        </MapView>
      </KsCard>
      <Row>
        <KsButton look="outlined" onClick={() => camera.current?.fit([...trip, ...yard])}>
          Show all
        </KsButton>
        <KsButton look="outlined" onClick={() => setInPage(!inPage)}>
          {inPage ? "All gestures" : "Two fingers"}
        </KsButton>
      </Row>
    </>
  );
}
