namespace Vorlane;

/// <summary>The texts of the interface that are chosen by code, in Chinese.</summary>
public static class UIResourceManager
{
    /// <summary>The texts themselves, in Chinese. Numbers in braces stand for values.</summary>
    public static class Text
    {
        const string Licence = "<#4B89B2><link=\"link01\">Olvarra游戏许可及服务协议</link></color>";
        const string GamePrivacy = "<#4B89B2><link=\"link00\">Olvarra游戏隐私保护指引</link></color>";
        const string Privacy = "<#4B89B2><link=\"link02\">Varnis隐私保护指引</link></color>";
        const string ChildPrivacy = "<#4B89B2><link=\"link03\">Olvarra游戏儿童隐私保护指引</link></color>";
        const string Sharing = "<#4B89B2><link=\"link05\">Varnis第三方信息共享清单</link></color>";

        /// <summary>Usual title of a dialog.</summary>
        public const string TIPS_TITLE = "提示";

        /// <summary>Labels of the buttons that accept or refuse the agreements.</summary>
        public const string BUTTON_AGREE = "同意", BUTTON_DISAGREDD = "不同意";

        /// <summary>Labels of the buttons to confirm and to cancel. BUTTON_SURE_R is another word for confirming.</summary>
        public const string BUTTON_SURE = "确定", BUTTON_SURE_R = "确认", BUTTON_CANCEL = "取消";

        // ---- agreements

        /// <summary>Asks the player to accept the agreements. {0}: the links to them, TIPS_PROTOCOL_CONTENT.</summary>
        public const string TIPS_PROTOCOL = "尊敬的用户，您需要详细阅读并勾选同意{0}，才可进入游戏哦。";

        /// <summary>The names of the four agreements that the player has to accept. Each name is a link to the agreement.</summary>
        public const string TIPS_PROTOCOL_CONTENT = Licence + "、" + Privacy + "、" + ChildPrivacy + "和" + Sharing + "</color>";

        /// <summary>The name of the licence and terms of service, as a link to them.</summary>
        public const string USER_PROTOCOL = Licence;

        /// <summary>The name of the privacy policy, as a link to it.</summary>
        public const string PRIVACY_PROTOCOL = Privacy;

        /// <summary>The name of the privacy policy for children, as a link to it.</summary>
        public const string CHILD_PRIVACY_PROTOCOL = ChildPrivacy;

        /// <summary>The name of the list of third parties that get data, as a link to it.</summary>
        public const string THIRD_SHARE_PROTOCOL = Sharing;

        /// <summary>Asks the player in one sentence to accept the agreements.</summary>
        public static readonly string Protocol_ASK = StringHelper.Format(TIPS_PROTOCOL, TIPS_PROTOCOL_CONTENT);

        /// <summary>Explains the agreements and asks the player to accept them.</summary>
        public const string TIPS_PROTOCOL_Detail_NEW =
            "尊敬的Olvarra游戏用户：\n为充分保障您的权利及个人信息安全，我们根据法律法规要求，对" + GamePrivacy +
            "进行了更新。我们结合本产品和业务实际，更详细、具体地向您说明我们收集和使用您个人信息的业务场景及目的，具体可参见" + Privacy +
            "内更新提示。您也可以阅读完整版" + Privacy + "和" + Licence + "了解详尽的个人信息处理规则和用户权利义务。\n" +
            "    在您使用我们（Olvarra）服务前，请您务必审慎阅读、充分理解" + TIPS_PROTOCOL_CONTENT +
            "的各条款。同时，您应特别注意前述协议中免除或者限制我们责任的条款、对您权利进行限制的条款、约定争议解决方式和司法管辖的条款。如您已详细阅读并同意" +
            TIPS_PROTOCOL_CONTENT + "，请点击“同意”并开始使用我们的服务。";

        /// <summary>Explains the agreements and asks the player to accept them. Equal to TIPS_PROTOCOL_Detail_NEW.</summary>
        public const string protocol_Ask_Detail = TIPS_PROTOCOL_Detail_NEW;

        /// <summary>The age rating, with its reasons.</summary>
        public const string OLD_TIPS =
            "1）本游戏是一款玩法相对较复杂、单局耗时短的单机闯关类游戏，适用于年满12周岁及以上的用户，建议未成年人在家长监护下使用游戏产品。\n" +
            "2）本游戏基于东方风格的幻想世界观和架空背景，讲述了少女剑客闯荡异界斩妖除魔，最后拯救恩人、逆转因果的故事。游戏画面为2D水墨风格，场景丰富多样，有丰富的音效烘托游戏氛围。" +
            "游戏玩法为横版闯关，需要一定难度的思维判断和较精准的肢体操作，存在与情节相关的对抗和战斗内容，但战斗画面以非写实的形式出现，不会与现实生活相混淆。游戏为单机游戏，没有社交系统。\n" +
            "3）根据国家相关要求，游戏中有用户实名认证系统，未通过实名认证的用户不可进入游戏；认证为未成年人的用户除周五、周六、周日及法定节假日每日20时至21时外其他时间均不可进入游戏。\n" +
            "4）游戏以中国道教文化为内核，用水墨的绘画风格讲述了一个关于正直和勇气、奉献与牺牲的故事，能够帮助玩家感受传统文化美感，传递正向价值观。" +
            "在闯关过程中，玩家需要根据自身技能、敌人的位置和行动方向来规划攻击路径，御剑对敌人进行一一击破，有助于提高玩家的思维能力和注意力广度与分配能力。";

        // ---- account

        /// <summary>
        /// Say whether signing in has succeeded. LOGIN_FAIL_TIPS: the outside service has refused it. KORRA_LOGIN_FAIL_TIPS: the
        /// game service has refused it.
        /// </summary>
        public const string LOGIN_SUCCESS_TIPS = "登录成功!", LOGIN_FAIL_TIPS = "登录失败!", KORRA_LOGIN_FAIL_TIPS = "Korra登录失败!";

        /// <summary>Hints that a sign-in has taken too long, or that the player has to sign in again.</summary>
        public const string LOGIN_TIMEOUT = "登录超时，请检查网络状态！", KORRA_NEEDSIGN_TIPS = "登录态失效，需要重新登录!";

        /// <summary>Asks whether to change to the account with which another app has opened the game.</summary>
        public const string LOGIN_DIFF_ACOUNT = "系统检测到您尝试登录的账号与当前游戏账号不一致，确认使用新账号登录么？";

        /// <summary>Hints whether the cloud copy of the save was downloaded.</summary>
        public const string LOAD_REMOTE_FAILED = "下载远程存档失败！", LOAD_REMOTE_SUCCESS = "下载远程存档成功！";

        /// <summary>Hints whether the save was uploaded.</summary>
        public const string UPLOAD_DATA_SUCCESS_TIPS = "上传存档成功！", UPLOAD_DATA_FAIL_TIPS = "上传存档失败，请稍候尝试！";

        /// <summary>SAVE_FAIL_TIPS: says that the save couldn't be written to the disk. SAVE_SUCCESS_TIPS: says that saving works again.</summary>
        public const string SAVE_FAIL_TIPS = "存档失败，请检查磁盘空间！", SAVE_SUCCESS_TIPS = "存档已恢复正常！";

        /// <summary>DATA_BROKEN_TIPS: says that {0} was damaged and partly reset. SAVE and SETTINGS are the names to insert there.</summary>
        public const string SAVE = "存档", SETTINGS = "设置", DATA_BROKEN_TIPS = "{0}有损坏，读不出的部分已恢复为初始状态。原来的文件另存了一份。";

        /// <summary>Says that files of the game are damaged, and that nothing is saved until it is installed again.</summary>
        public const string GAME_BROKEN_TIPS = "游戏文件有损坏，请重新安装。在那之前不会存档，以免丢失已有的进度。";

        /// <summary>Despite its name, asks whether to delete the account, not whether to sign out.</summary>
        public const string LOGOUT_CONFIRM = "您要注销账号吗？选择注销账号后，将立即注销您的账号";

        /// <summary>Asks again whether to delete the account, with all progress.</summary>
        public const string LOGOUT_CONFIRM_2 = "您已选择注销账号。您的账号将被立即注销，所有游戏进度将被永久删除，且进度无法恢复。您确定要注销吗？";

        /// <summary>Text beside a box to tick before an account is deleted. It says that the player accepts the agreement about that.</summary>
        public const string LOGOUT_PROTOCOL_CONFIRM = "我已详细阅读并同意<#4B89B2><link=\"link04\">《游戏账号注销协议》</link></color>";

        /// <summary>Says that the account couldn't be deleted.</summary>
        public const string DELETE_ACCOUNT_FAIL = "注销账号失败，请尝试重启游戏，并确保网络连接正常！";

        /// <summary>Explains why the game needs access to the device's storage.</summary>
        public const string PRIVACY_SETTING_CONTENT =
            "我们访问您的存储空间是为了向您提供完善的服务。开启权限即代表您授权我们可以收集和使用这些个人信息来提供相应服务。关闭权限即代表您取消了授权，"
            + "则我们将不再继续收集和使用您的这些个人信息，也无法为您提供与这些授权相关的服务。您关闭权限的决定不会影响此前基于您的授权所进行的个人信息的处理。\n"
            + " 如您有任何投诉、建议，或对未成年人的个人信息有疑问，可访问客服网页 help.olvarra.example，发邮件至 privacy@olvarra.example，或致信我们的法务部。\n"
            + "我们将尽快审核所涉问题，并在验证您的用户身份后的十五天内予以回复。";

        /// <summary>Names the group in the messaging app where players can ask about their data.</summary>
        public const string Zuvo_GROUP_TIPS = "个人信息相关问题，欢迎到 Zuvo 官方群询问：1024815";

        /// <summary>The words "registration information", as a link to the game's registration with the authorities.</summary>
        public const string PUBLISH_NUMBER_TIPS = "<#4B89B2><link=\"link06\">备案信息</link></color>";

        /// <summary>
        /// PERMISSION_OPEN, PERMISSION_ALREADY_OPEN: say that the game may use the storage. PERMISSION_GO_SETTING: shown while it
        /// may not, on the button that opens the system settings.
        /// </summary>
        public const string PERMISSION_OPEN = "已开启", PERMISSION_GO_SETTING = "去设置", PERMISSION_ALREADY_OPEN = "已经开启权限！";

        // ---- about the game

        /// <summary>
        /// VERSION: stands before the game's version. GUEST_NAME: name of a player without an account. GAME_PLAY_TIME: the
        /// playing time in hours {0} and minutes {1}.
        /// </summary>
        public const string VERSION = "版本 ", GUEST_NAME = "游客", GAME_PLAY_TIME = "游戏时长 : {0}小时{1}分";

        /// <summary>Title and question before the player signs out.</summary>
        public const string LOGOUT_TITLE = "退出游戏", LOGOUT_ASK = "确定要退出登录？";

        /// <summary>LOCAL_VERSION: version number {0} of the local save. REMOTE_VERSION_NONE: says that there is no cloud copy.</summary>
        public const string LOCAL_VERSION = "本地版本:{0}", REMOTE_VERSION_NONE = "无云存档";

        /// <summary>Says that the cloud copy couldn't be downloaded.</summary>
        public const string REMOTE_VERSION_FAILED = "拉取云存档进度失败，请重新打开本面板，或重新登录游戏";

        /// <summary>The version numbers of the local save {0} and of its cloud copy {1}. The higher number is the newer save.</summary>
        public const string BOTH_VERSIONS = "<color=#B0CDE7>本地存档进度标记: {0} | 云存档进度标记: {1}</color>\n <size=18>数字越大，存档越新</size>";

        // ---- why a skill can't be used

        /// <summary>Say why a skill can't be used: too little energy, a soul disk that isn't full, or no fight.</summary>
        public const string EnergyNotEnoughTips = "剑意不足！", SoulNotEnoughTips = "聚魂盘能量不足！", NotFightingTips = "当前非战斗状态！";

        /// <summary>Say why a skill can't be used: another one is being practised, or the hero isn't there.</summary>
        public const string InGuideSceneTips = "教学场景中不能切换其他剑技！", NoHeroTips = "需要主角在场景内启动！";

        // ---- gains

        /// <summary>Name and explanation of a sword soul that the player has gained.</summary>
        public const string SwordSoulTitle = "剑魄", SwordSoulExplain = "修剑之灵的战斗意志，可用以提升剑技";

        /// <summary>Title and explanation when the player unlocks a further part of the skill tree.</summary>
        public const string UnlockTitle = "解锁", UnlockExplain = "解锁新的剑技区域";

        /// <summary>Title and explanation when the player gets a further slot for talismans.</summary>
        public const string TalismanSlotTitle = "佩", TalismanSlotExplain = "增加法宝装备上限";

        /// <summary>Say what is new in the book or among the talismans.</summary>
        public const string NewCreature = "新的生灵信息", NewRegion = "新的区域信息", NewFragment = "新的拾遗碎片", NewTalisman = "新的法宝";

        // ---- at a campfire

        /// <summary>
        /// SkillLockTips: says that the player doesn't have a skill level, and that it costs {0} sword souls. SkillLockFixedTips:
        /// the same without the price, for levels that can't be bought.
        /// </summary>
        public const string SkillLockFixedTips = "<size=22>未激活</size>",
            SkillLockTips = SkillLockFixedTips + " —— 拖动<color=\"white\"> {0} </color>剑魄以激活剑技";

        /// <summary>
        /// SkillUnlockTips: says that the player has a skill level, and how to give it up. SkillUnlockFixedTips: only says that
        /// he has it, for levels that can't be given up.
        /// </summary>
        public const string SkillUnlockFixedTips = "<color=\"white\"><size=22>已激活</size></color>",
            SkillUnlockTips = SkillUnlockFixedTips + " —— 拖动剑魄回中心槽解除激活";

        /// <summary>Tells the player to drag sword souls to skills.</summary>
        public const string SoulButtonTips = "拖动剑魄至剑技槽以激活剑技";

        /// <summary>
        /// Say what has to be active before a skill level can be bought. SkillNeedsDiskTips: the soul disk. SkillNeedsParentTips:
        /// the level before.
        /// </summary>
        public const string SkillNeedsDiskTips = "需要先激活聚魂盘！", SkillNeedsParentTips = "需要先激活上一级剑技槽！";

        /// <summary>Says how many sword souls a skill level costs, if the player has too few.</summary>
        public const string SkillNeedsSoulsTips = "剑魄不足！激活需<color=#DAF3FF>{0}</color>枚剑魄！";

        /// <summary>Shown in the book for a creature that the player hasn't met.</summary>
        public const string CreatureUnknownTips = "——击败敌人或遇见生灵后获得——";

        /// <summary>Says that the player has to meet a character {0} more times until the book tells more about it.</summary>
        public const string CreatureMeetTips = "—— 再相遇<color=#FF752A> {0} </color>次获得生灵详细信息 ——";

        /// <summary>Says that the player has to use ultimate skills {0} more times until the book tells more about the soul disk.</summary>
        public const string CreatureUseTips = "—— 再使用聚魂盘触发<color=#FF752A> {0} </color>次绝世剑技获得详细信息 ——";

        /// <summary>Says that the book tells more after one of the endings.</summary>
        public const string CreatureEndingTips = "—— <color=#FF752A>完成任一结局</color>获得详细信息 ——";

        /// <summary>Says that the player has to defeat {0} more enemies of a kind until the book tells more about them.</summary>
        public const string CreatureKillTips = "—— 再击败<color=#FF752A> {0} </color>次敌人获得详细信息 ——";

        // ---- levels

        /// <summary>Name of a place that has none in the tables.</summary>
        public const string UnknownPlace = "无名之地";

        /// <summary>
        /// Texts for the state of a practice scene. GuideButton_Unlock: despite its name, the scene is still locked.
        /// GuideButton_UnComplete: the scene is unlocked, but not completed. GuideButton_Complete: the scene is completed.
        /// </summary>
        public const string GuideButton_Unlock = "未解锁", GuideButton_UnComplete = "未完成", GuideButton_Complete = "已完成";

        /// <summary>Labels of the buttons after a defeat: try the level again, or return to the last campfire.</summary>
        public const string Button_RetryCurLevel = "本关重来", Button_BackToRest = "返回篝火";

        /// <summary>Labels of the buttons after a defeat in a practice scene: try again, or leave the scene.</summary>
        public const string Button_RetryGuide = "重试教学", Button_LeaveGuide = "离开教学";

        /// <summary>Shown when the player chooses something that isn't unlocked yet.</summary>
        public const string UI_TIPS_01 = "区域尚未开启！";

        /// <summary>Tells the player that only campfires on the map can be chosen.</summary>
        public const string UI_TIPS_02 = "点击 <size=30><color=#FFC447>篝火</color></size> 传送至对应区域";

        /// <summary>Asks after several defeats whether to lower the difficulty.</summary>
        public const string DiffLevelTips = "是否需要降低游戏难度？（也可随时在设置界面调整）";

        /// <summary>Says that the difficulty was lowered. {0}: the name of the new difficulty.</summary>
        public const string ALREADY_DOWN_DIFF_LEVEL = "已降低难度，当前难度为{0}";

        /// <summary>Asks whether to start the next playthrough, and says what the player keeps.</summary>
        public const string START_SECOND_TIPS =
            "开启下一轮回将保留当前获得的剑技、法宝、考据，难度增加（三轮回最高难度）并重置关卡与剧情数据(地图通关区域记录将清空)。\n是否确定开启下一轮回？";

        /// <summary>
        /// START_NEXT_BUTTON: label of the button that starts playthrough {0}. START_NEXT_TEXT: says that the current playthrough
        /// is number {0}.
        /// </summary>
        public const string START_NEXT_BUTTON = "开始{0}轮回", START_NEXT_TEXT = "当前为第{0}轮回";

        /// <summary>Shown after an ending: says where the next playthrough can be started.</summary>
        public const string GAME_END_TIPS = "感谢您的游玩！游戏已完结，现在可以在 <设置>—<关于> 里开启下一轮回";
    }
}
