/**
 * Turns one position request to the map library into a small record with errno and errmsg. locate
 * builds the map, waits for the geolocation plugin, and hands the reported status and result to
 * recordOf, whose return value resolves the promise. A missing library and a failed request
 * resolve as records too instead of rejecting, so the caller stores them the same way.
 */
type PlaceName =
  'province' | 'city' | 'district' | 'township' | 'street' | 'streetNumber' | 'citycode' | 'adcode'

export interface Located {
  info?: string
  message?: string
  position?: { lng: number; lat: number }
  formattedAddress?: string
  addressComponent?: Partial<Record<PlaceName, string>>
}

/** What this page uses of the map service's web library. */
export interface MapLibrary {
  Map: new (element: string, options: object) => { addControl(control: object): void }
  Pixel: new (x: number, y: number) => object
  Geolocation: new (options: object) => {
    getCurrentPosition(report: (status: string, result: Located) => void): void
  }
  plugin(name: string, loaded: () => void): void
}

export function recordOf(status: string, result: Located) {
  const { info, message: errmsg, position, formattedAddress = '', addressComponent } = result
  if (status !== 'complete') return { errno: info, errmsg }
  const {
    province,
    city,
    district,
    township: town,
    street,
    citycode,
    adcode,
    streetNumber,
  } = addressComponent ?? {}
  // format drops the joined province, city, district and town from the address: "江城市青石区文昌街道柳巷18号"
  // becomes "柳巷18号". Missing parts join as nothing, so without an addressComponent the address
  // stays whole.
  return {
    errno: 0,
    errmsg,
    position: { lng: position?.lng, lat: position?.lat },
    address: {
      province,
      city,
      district,
      town,
      street,
      cityCode: citycode,
      districtCode: adcode,
      streetCode: streetNumber,
    },
    format: formattedAddress.replace([province, city, district, town].join(''), ''),
  }
}

/** Shows the map and asks once where the phone is. */
export function locate(library?: MapLibrary) {
  return new Promise<ReturnType<typeof recordOf>>((resolve) => {
    if (!library) return resolve({ errno: 'NO_LIBRARY', errmsg: '地图服务加载失败' })
    const map = new library.Map('container', { resizeEnable: true })
    // Geolocation comes with the plugin, so it can be constructed only inside this callback.
    library.plugin('AMap.Geolocation', () => {
      const geolocation = new library.Geolocation({
        enableHighAccuracy: true,
        timeout: 10_000,
        buttonPosition: 'RB',
        buttonOffset: new library.Pixel(10, 20),
        zoomToAccuracy: true,
      })
      map.addControl(geolocation)
      geolocation.getCurrentPosition((status, result) => resolve(recordOf(status, result)))
    })
  })
}
