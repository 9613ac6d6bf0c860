/**
 * Turns numeric division codes into the names of provinces and cities. The compact table is
 * unfolded once, when the class is set up, into PROVINCE by province code and CITY by province
 * code and then city code. Lookups round a code down to the level they need, so a county's code
 * works without being listed. The name methods give undefined for an unknown code, whereas
 * getAllName leaves the unknown part out.
 */
interface Place {
  /** From 1, in the order of the lists. */
  index: number;
  name: string;
}

/**
 * Keyed by the full six-digit code, not by index.
 */
type Places = Readonly<Record<number, Place>>;

/**
 * Provinces with their cities by division code. A city's code is 100 above that of the one before, unless its own
 * last four digits stand in front of it. A province without cities is one itself.
 */
const table: readonly [code: number, name: string, cities?: string][] = [
  [110000, '北京'],
  [120000, '天津'],
  [130000, '河北省', '石家庄 唐山 秦皇岛 邯郸 邢台 保定 张家口 承德 沧州 廊坊 衡水'],
  [140000, '山西省', '太原 大同 阳泉 长治 晋城 朔州 晋中 运城 忻州 临汾 吕梁'],
  [150000, '内蒙古自治区'],
  [210000, '辽宁省', '沈阳 大连 鞍山 抚顺 本溪 丹东 锦州 营口 阜新 辽阳 盘锦 铁岭 朝阳 葫芦岛'],
  [220000, '吉林省', '长春 吉林 四平 辽源 通化 白山 松原 白城'],
  [230000, '黑龙江省', '哈尔滨 齐齐哈尔 鸡西 鹤岗 双鸭山 大庆 伊春 佳木斯 七台河 牡丹江 黑河 绥化'],
  [310000, '上海'],
  [320000, '江苏省', '南京 无锡 徐州 常州 苏州 南通 连云港 淮安 盐城 扬州 镇江 泰州 宿迁'],
  [330000, '浙江省', '杭州 宁波 温州 嘉兴 湖州 绍兴 金华 衢州 舟山 台州 丽水'],
  [
    340000,
    '安徽省',
    '合肥 芜湖 蚌埠 淮南 马鞍山 淮北 铜陵 安庆 1000黄山 滁州 阜阳 宿州 1500六安 亳州 池州 宣城',
  ],
  [350000, '福建省', '福州 厦门 莆田 三明 泉州 漳州 南平 龙岩 宁德'],
  [360000, '江西省', '南昌 景德镇 萍乡 九江 新余 鹰潭 赣州 吉安 宜春 抚州 上饶'],
  [370000, '山东省', '济南 青岛 淄博 枣庄 东营 烟台 潍坊 济宁 泰安 威海 日照 1300临沂 德州 聊城 滨州 菏泽'],
  [
    410000,
    '河南省',
    '郑州 开封 洛阳 平顶山 安阳 鹤壁 新乡 焦作 濮阳 许昌 漯河 三门峡 南阳 商丘 信阳 周口 驻马店',
  ],
  [420000, '湖北省', '武汉 黄石 十堰 0500宜昌 襄阳 鄂州 荆门 孝感 荆州 黄冈 咸宁 随州'],
  [430000, '湖南省', '长沙 株洲 湘潭 衡阳 邵阳 岳阳 常德 张家界 益阳 郴州 永州 怀化 娄底'],
  [
    440000,
    '广东省',
    '广州 韶关 深圳 珠海 汕头 佛山 江门 湛江 茂名 1200肇庆 惠州 梅州 汕尾 河源 阳江 清远 东莞 中山 5100潮州 揭阳 云浮',
  ],
  [450000, '广西壮族自治区', '南宁 柳州 桂林 梧州 北海 防城港 钦州 贵港 玉林 百色 贺州 河池 来宾 崇左'],
  [460000, '海南省', '海口 三亚 三沙'],
  [500000, '重庆'],
  [
    510000,
    '四川省',
    '成都 0300自贡 攀枝花 泸州 德阳 绵阳 广元 遂宁 内江 乐山 1300南充 眉山 宜宾 广安 达州 雅安 巴中 资阳',
  ],
  [520000, '贵州省', '贵阳 六盘水 遵义 安顺 毕节 铜仁'],
  [530000, '云南省', '昆明 0300曲靖 玉溪 保山 昭通 丽江 普洱 临沧'],
  [540000, '西藏自治区', '拉萨 2300日喀则 2100昌都 2600林芝 2200山南 2400那曲'],
  [610000, '陕西省', '西安 铜川 宝鸡 咸阳 渭南 延安 汉中 榆林 安康 商洛'],
  [620000, '甘肃省', '兰州 嘉峪关 金昌 白银 天水 武威 张掖 平凉 酒泉 庆阳 定西 陇南'],
  [630000, '青海省', '西宁 2100海东'],
  [640000, '宁夏回族自治区', '银川 石嘴山 吴忠 固原 中卫'],
  [650000, '新疆维吾尔自治区', '乌鲁木齐 克拉玛依 2100吐鲁番 哈密'],
  [710000, '台湾省'],
  [810000, '香港'],
  [820000, '澳门'],
];

/**
 * A province without cities gets one entry under its own code, so CITY has a list for each
 * province in the table.
 */
function readCities(province: number, provinceName: string, cities?: string): Places {
  if (!cities) return { [province]: { index: 1, name: provinceName } };
  let code = province;
  return Object.fromEntries(
    cities.split(' ').map((city, i) => {
      const [, digits, name] = /^(\d*)(.+)$/.exec(city)!;
      // In 340000 the eighth city gets 340800. "1000黄山" then jumps to 341000, and the next one
      // counts on from there to 341100. Inserting or removing a city therefore shifts the codes of
      // those behind it, up to the next one with digits.
      code = digits ? province + Number(digits) : code + 100;
      // The table leaves out the ending 市, which is added here; 哈密 is the one name that stays
      // bare.
      return [code, { index: i + 1, name: name === '哈密' ? name : `${name}市` }];
    }),
  );
}

/** The names behind the division codes on identity papers. A county's code names its city and province, too. */
export class LocationCityUtil {
  static readonly PROVINCE: Places = Object.fromEntries(
    table.map(([code, name], i) => [code, { index: i + 1, name }]),
  );
  /**
   * Each row is spread into the parameters of readCities, so the order of a row's fields must
   * match them.
   */
  static readonly CITY: Readonly<Record<number, Places>> = Object.fromEntries(
    table.map((row) => [row[0], readCities(...row)]),
  );
  static readonly CITY_MAGIC_NUM = 1000;
  static readonly COUNTY_MAGIC_NUM = 10;

  /**
   * Clears the last four digits: 340123 becomes 340000.
   */
  static toProvinceId = (code: number): number => 10000 * Math.trunc(code / 10000);
  /**
   * Clears the last two digits: 340123 becomes 340100.
   */
  static toCityId = (code: number): number => 100 * Math.trunc(code / 100);
  /**
   * Static fields are set from top to bottom, so this and the next one must stay below the
   * functions they copy.
   */
  static getProvinceId = LocationCityUtil.toProvinceId;
  static getCityId = LocationCityUtil.toCityId;

  static getProvinceName(code: number): string | undefined {
    return LocationCityUtil.PROVINCE[LocationCityUtil.toProvinceId(code)]?.name;
  }

  static getCityName(code: number): string | undefined {
    // The first lookup fails for an unknown province, the second for a city that its list lacks;
    // both end in undefined.
    return LocationCityUtil.CITY[LocationCityUtil.toProvinceId(code)]?.[LocationCityUtil.toCityId(code)]
      ?.name;
  }

  static getAllName(code: number): string {
    // True for a code such as 110000, whose last four digits are zero. CITY holds 北京 under that
    // same code, so without this check the name would appear twice.
    const isWholeProvince = LocationCityUtil.toProvinceId(code) === LocationCityUtil.toCityId(code);
    const city = isWholeProvince ? '' : LocationCityUtil.getCityName(code);
    // 340123 gives 安徽省合肥市. 110101 rounds to 110100, which has no entry, so only 北京 is left.
    return (LocationCityUtil.getProvinceName(code) ?? '') + (city ?? '');
  }

  /** Chongqing counts with it. */
  static isSichuan(code: number): boolean {
    return [500000, 510000].includes(LocationCityUtil.toProvinceId(code));
  }
}
